import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { buildUrl } from '@app/core/util/helpers';
import { AsyncClickDirective } from '@app/shared/feedback/async-click.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TooltipDefaultDelay } from '@app/core/util/app-config';
import { ExportFormat } from './export-file';

/** One button for each kind of spreadsheet. It shows that its export runs, and tells when it has failed. */
@Component({
  selector: 'trelva-reports-export-bar',
  imports: [AsyncClickDirective, MatButton, MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    @if (missingChoice(); as missing) {
      <p class="details">{{ missing | translate }}</p>
    } @else {
      @for (format of exportFormats; track format) {
        @let hint = 'Export the data in {} format' | translate: { format };
        @if (getExportUrl(format); as address) {
          <a
            matButton="outlined"
            [href]="address"
            [matTooltip]="hint"
            [matTooltipShowDelay]="tooltipDelay"
            [attr.aria-label]="hint"
          >
            <trelva-svg-icon icon="export--small" />
            {{ format.toUpperCase() }}
          </a>
        } @else {
          <button
            matButton="outlined"
            type="button"
            [matTooltip]="hint"
            [matTooltipShowDelay]="tooltipDelay"
            [attr.aria-label]="hint"
            [trelvaAsyncClick]="exportOf(format)"
          >
            <trelva-svg-icon icon="export--small" />
            {{ format.toUpperCase() }}
          </button>
        }
      }
    }
  `,
  styles: ':host { display: flex; gap: 8px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsExportBarComponent {
  /** Fetches and saves the file. */
  readonly downloadClicked = input<(format: ExportFormat) => Promise<unknown>>();
  /** What has to be chosen before there is anything to export. It stands in place of the buttons. */
  readonly missingChoice = input<TextKey>();
  /** An address without its format, for a file that the browser can fetch by itself. */
  readonly url = input<string>();

  protected readonly tooltipDelay = TooltipDefaultDelay;
  protected readonly exportFormats: ExportFormat[] = ['xlsx', 'csv'];

  protected getExportUrl(format: ExportFormat): string | undefined {
    const url = this.url();
    return url && buildUrl(url, { format });
  }

  protected exportOf(format: ExportFormat): () => Promise<unknown> {
    return async () => this.downloadClicked()?.(format);
  }
}

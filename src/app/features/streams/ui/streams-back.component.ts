import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The way back from a stream or a post. Phones have it in their bar. */
@Component({
  selector: 'trelva-streams-back',
  imports: [MatButton, SvgIconComponent, TranslatePipe],
  template: `
    <button matButton type="button" (click)="goBack(fallback())">
      <trelva-svg-icon icon="back--medium" />
      {{ 'back' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: none;
      margin: 0 -10px 8px;

      @media (min-width: 1194px) {
        display: block;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsBackComponent {
  /** Where it leads when no page was shown before. */
  readonly fallback = input('/streams');

  protected readonly goBack = injectGoBack();
}

/*
 * Decides from its inputs what one cell shows. A changed permission or a removed value puts a
 * warning in place of the content, and the text about permissions wins when both are set.
 * Otherwise the content shows, or a dash when it is empty or absent. The content is also the
 * cell's title, which is left off when there is none.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** One cell of the preview: its value, strong when it replaces another, or a warning. */
@Component({
  selector: 'trelva-user-import-preview-column',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @if (isPermissionUpdated() || isRemoved()) {
      <span class="caution">
        <trelva-svg-icon icon="warning--small" />
        {{ (isPermissionUpdated() ? 'permission_updated' : 'info_removed') | translate }}
      </span>
    } @else {
      {{ content() || '-' }}
    }
  `,
  styles: `
    :host(.updated) {
      font-weight: 650;
    }

    .caution {
      display: flex;
      align-items: center;
      gap: 6px;
      color: var(--warning);
    }
  `,
  host: { role: 'cell', '[class.updated]': 'isUpdated()', '[attr.title]': 'content() || null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserImportPreviewColumnComponent {
  readonly content = input<string>();
  readonly isUpdated = input<boolean>();
  readonly isRemoved = input<boolean>();
  readonly isPermissionUpdated = input<boolean>();
}

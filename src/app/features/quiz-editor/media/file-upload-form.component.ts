import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FileUploadButtonComponent } from './file-upload-button.component';

/**
 * A labelled field for one file. Where the file can't be removed, choosing another replaces it. What stands
 * inside, such as a preview, comes beside the button.
 */
@Component({
  selector: 'trelva-file-upload-form',
  imports: [FileUploadButtonComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    @let name = file() && (file()?.name || ('file' | translate));
    <span class="field-label" aria-hidden="true">{{ label() }}</span>
    <div class="row">
      @if (!allowDelete() || !name || isReplaceable()) {
        <trelva-file-upload-button
          [accept]="accept()"
          [btnText]="(!allowDelete() && name) || (chooseText() | translate)"
          [disabled]="disabled()"
          (fileChanged)="addFile.emit($event)"
        />
      }
      <ng-content />
      @if (allowDelete() && name) {
        <div class="file">
          <span class="ellipsis">{{ name }}</span>
          @if (!disabled()) {
            <button
              matIconButton
              type="button"
              [attr.aria-label]="('remove' | translate) + ': ' + name"
              (click)="removeFile.emit()"
            >
              <trelva-svg-icon icon="remove--small" />
            </button>
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .row,
    .file {
      display: flex;
      align-items: center;
      min-width: 0;
      min-height: 44px;
    }

    .row {
      flex-wrap: wrap;
      gap: 8px;
    }

    .file {
      border-radius: 8px;
      background: var(--mat-sys-surface-variant);

      span {
        padding-inline: 12px;
      }
    }
  `,
  host: { role: 'group', '[attr.aria-label]': 'label()' },
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileUploadFormComponent {
  /** Already translated. */
  readonly label = input.required<string>();
  readonly accept = input.required<string>();
  readonly file = input<{ name?: string } | null>();
  readonly chooseText = input<TextKey>('choose_media');
  readonly allowDelete = input(false, { transform: booleanAttribute });
  /** The button stays beside a file that can be removed. */
  readonly isReplaceable = input(false, { transform: booleanAttribute });
  readonly disabled = input(false);

  readonly addFile = output<File>();
  readonly removeFile = output();
}

/*
 * Shows one chosen file with its name, its size and a button to remove it. For an image, an effect
 * makes an object URL whenever the file changes and the template shows it as a preview; other
 * files get an icon by name and type. Whether the file is too large is decided outside and comes
 * in through an input, which adds a note and the colours of an error.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  effect,
  input,
  output,
  signal,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { isImageMimeType } from '@app/shared/files/file/file.service';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { FileSizeFormatPipe } from '@app/shared/text/pipes/file-size-format.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** A file that is attached to the message being written. */
@Component({
  selector: 'trelva-attachment',
  imports: [FileSizeFormatPipe, MatIconButton, MimeIconComponent, SvgIconComponent, TranslatePipe],
  template: `
    @let name = file().name;
    @if (preview(); as address) {
      <img alt="" [src]="address" />
    } @else {
      <trelva-mime-icon [filename]="name" [mime]="file().type" />
    }
    <span class="text">
      <span class="ellipsis" [title]="name">{{ name }}</span>
      <span class="details">
        {{ file().size | fileSizeFormat }}
        @if (exceedLimit()) {
          · {{ 'too_large_to_send' | translate }}
        }
      </span>
    </span>
    <button
      matIconButton
      type="button"
      [attr.aria-label]="('remove' | translate) + ' ' + name"
      (click)="remove.emit(file())"
    >
      <trelva-svg-icon icon="remove--small" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      box-sizing: border-box;
      max-width: min(280px, 100%);
      padding: 4px 4px 4px 8px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: var(--mat-sys-corner-extra-small);
    }

    :host(.too-large) {
      border-color: var(--mat-sys-error);
      background: var(--mat-sys-error-container);

      .details {
        color: var(--mat-sys-error);
      }
    }

    img {
      flex: none;
      width: 32px;
      height: 32px;
      border-radius: 4px;
      object-fit: cover;
    }

    .text {
      display: grid;
      min-width: 0;
    }
  `,
  host: { '[class.too-large]': 'exceedLimit()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AttachmentComponent {
  readonly file = input.required<File>();
  /**
   * Thanks to the transform, the bare attribute without a value counts as true.
   */
  readonly exceedLimit = input(false, { transform: booleanAttribute });

  /**
   * Only passes the wish on: the file stays on show until the parent takes it out of its list.
   */
  readonly remove = output<File>();

  /**
   * Set by the effect and not a `computed`, because every address that is made has to be released
   * again.
   */
  protected readonly preview = signal('');

  constructor() {
    effect(onCleanup => {
      const address = isImageMimeType(this.file().type) ? URL.createObjectURL(this.file()) : '';
      this.preview.set(address);
      // An object URL keeps its file in memory until it is revoked. The cleanup runs before the
      // effect's next run and when the component is destroyed, and it holds the address of its own
      // run, not the newer one in `preview`.
      onCleanup(() => address && URL.revokeObjectURL(address));
    });
  }
}

/*
 * Draws one picture as a link to the full file around a lazily loaded thumbnail; without a
 * thumbnail the full file is shown in its place. On screens that are not large, a picture outside
 * a quote also gets a button with its name, which hands address and name to `FileService` for the
 * download.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { FileService } from '@app/shared/files/file/file.service';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ThumbnailSize } from './thumbnail-size';

/** A picture in a message; it opens in the gallery. */
@Component({
  selector: 'trelva-chat-message-pictures',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @let picture = media();
    <a data-gallery="chat" target="_blank" [class]="size()" [href]="picture.url">
      <img
        decoding="async"
        loading="lazy"
        [alt]="picture.name || ('open_image' | translate)"
        [src]="picture.thumbnail ?? picture.url"
      />
    </a>
    @if (!isParentMsg() && !isLarge()) {
      <button
        type="button"
        class="link download"
        [title]="'tooltip_download_file' | translate"
        (click)="files.download(picture.url ?? '', picture.name ?? '')"
      >
        <trelva-svg-icon icon="image--small" />
        <span class="ellipsis">{{ picture.name }}</span>
        <trelva-svg-icon icon="download--small" />
      </button>
    }
  `,
  styleUrl: './thumbnail.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessagePicturesComponent {
  protected readonly files = inject(FileService);
  protected readonly isLarge = isLargeScreen();

  readonly media = input.required<MediaDTO>();
  /**
   * Only takes away the download button. The smaller drawing of a quoted picture has to be asked
   * for separately, through `size`.
   */
  readonly isParentMsg = input(false, { transform: booleanAttribute });
  /**
   * Becomes the CSS class of the link.
   */
  readonly size = input<ThumbnailSize>('large');
}

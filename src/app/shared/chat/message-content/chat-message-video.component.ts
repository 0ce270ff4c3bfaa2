/*
 * Draws one video as a link to its file, with a play icon over the thumbnail, or the icon alone
 * when there is no thumbnail. The link also carries the MIME type, which is adjusted for
 * QuickTime.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ThumbnailSize } from './thumbnail-size';

/** A video in a message; it plays in the gallery. */
@Component({
  selector: 'trelva-chat-message-video',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    <a
      data-gallery="chat"
      target="_blank"
      [attr.aria-label]="('play' | translate) + ' ' + (media().name ?? '')"
      [class]="size()"
      [href]="media().url"
      [type]="type()"
    >
      @if (media().thumbnail; as thumbnail) {
        <img decoding="async" loading="lazy" [alt]="media().name ?? ''" [src]="thumbnail" />
      }
      <span class="shade"><trelva-svg-icon icon="play--medium" [size]="size()" /></span>
    </a>
  `,
  styleUrl: './thumbnail.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageVideoComponent {
  readonly media = input.required<MediaDTO>();
  /**
   * Used twice, as the link's class and as the icon's size, so a new value must suit both.
   */
  readonly size = input<ThumbnailSize>('large');

  /** Browsers play most QuickTime files, but not under that name. */
  protected readonly type = computed(() => {
    // Only the announced type changes, while the address stays the same; `video/webm`, for
    // example, passes through as it is.
    const { mime } = this.media();
    return mime === 'video/quicktime' ? 'video/mp4' : mime;
  });
}

/*
 * Turns the media of a post into a link with a preview, which the gallery finds by its
 * data-gallery attribute. One computed value decides whether there is a link at all and which
 * address, type and preview it has; the template only draws that value. It follows both inputs, so
 * a change of media or size is enough to update the link.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { MediaDTO } from '@app/api/model/media-dto';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDefaultDelay } from '../constants';

/**
 * Compared as whole strings, so a type in capitals or with parameters after it is not found.
 */
const PICTURES = ['image/jpeg', 'image/png', 'image/gif'];
const VIDEOS = ['video/webm', 'video/mp4', 'video/quicktime'];

/** A picture, or the still of a video, that opens in the gallery. Other files show nothing. */
@Component({
  selector: 'trelva-single-attachment',
  imports: [MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    @if (link(); as link) {
      @let name = (link.isVideo ? 'watch_video' : 'open_image') | translate;
      <a
        data-gallery
        target="_blank"
        rel="noreferrer noopener"
        [attr.aria-label]="name"
        [href]="link.url"
        [type]="link.type"
        [matTooltip]="link.isVideo ? name : ''"
        [matTooltipShowDelay]="tooltipDelay"
      >
        @if (link.picture) {
          <img alt="" [class.small]="small()" [src]="link.picture" />
        }
        @if (link.isVideo) {
          <trelva-svg-icon icon="play--large" />
        }
      </a>
    }
  `,
  styles: `
    a {
      display: inline-grid;
      place-items: center;
      max-width: 100%;
      vertical-align: top;

      > * {
        grid-area: 1 / 1;
      }
    }

    img {
      max-width: 100%;
      border-radius: 8px;
    }

    .small {
      max-width: 120px;
      max-height: 90px;
    }

    trelva-svg-icon {
      box-sizing: content-box;
      padding: 6px;
      border-radius: 50%;
      background: var(--mat-sys-surface);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SingleAttachmentComponent {
  readonly media = input<Partial<MediaDTO> | null>();
  readonly small = input(false, { transform: booleanAttribute });

  protected readonly tooltipDelay = TooltipDefaultDelay;
  /**
   * Undefined means that nothing is drawn: for absent media, a missing address or a type in
   * neither list.
   */
  protected readonly link = computed(() => {
    const { url, mime = '', thumbnail, normal, large } = this.media() ?? {};
    const isVideo = VIDEOS.includes(mime);
    if (!url || !(isVideo || PICTURES.includes(mime))) {
      return undefined;
    }
    // A small attachment takes the thumbnail, whatever its type; otherwise a video takes normal
    // and a picture large.
    const picture = this.small() ? thumbnail : isVideo ? normal : large;
    // A picture without the wanted size falls back on its full address. A video does not, because
    // its address is the film and no still; it then shows just the play icon.
    return {
      url,
      isVideo,
      // Browsers play most of these, but not under their own name.
      type: mime === 'video/quicktime' ? 'video/mp4' : mime,
      picture: isVideo ? picture : picture || url,
    };
  });
}

/*
 * Sorts a post's attachments by the start of their MIME type into videos, pictures and documents
 * for the template. The lists are computed from `media`, so they follow when that input changes.
 * Pictures also get a layout hint and a menu for a long press, whose one entry emits `download`;
 * fetching the file is left to the parent.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { MatIconButton } from '@angular/material/button';
import { MediaDTO } from '@app/api/model/media-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentComponent } from '@app/shared/files/document/document.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { LongPressDirective } from '@app/shared/layout/long-press.directive';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VideoComponent } from '@app/shared/media/video.component';

/** What is attached to a post: videos, pictures, and other files to download. */
@Component({
  selector: 'trelva-news-media',
  imports: [
    DocumentComponent,
    LongPressDirective,
    MatIconButton,
    NgTemplateOutlet,
    SvgIconComponent,
    TranslatePipe,
    VideoComponent,
  ],
  templateUrl: './news-media.component.html',
  styleUrl: './news-media.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsMediaComponent {
  private readonly menus = inject(MenuService);

  readonly postId = input.required<string>();
  readonly media = input.required<readonly MediaDTO[]>();
  readonly isLazyLoad = input(false, { transform: booleanAttribute });

  readonly download = output<MediaDTO>();

  protected readonly isLarge = isLargeScreen();
  protected readonly videos = this.ofKind('video/');
  protected readonly documents = this.ofKind('application/');
  private readonly images = this.ofKind('image/');
  /**
   * A lone picture or the first of three or more leads; of exactly two neither does, so they are
   * treated alike.
   */
  protected readonly pictures = computed(() => {
    const isPair = this.images().length === 2;
    return this.images().map((media, index) => ({
      media,
      isLead: !isPair && index === 0,
      pressMenu: {
        // Built per picture, so the entry downloads the one that was pressed. What `open` returns
        // is deliberately not awaited.
        openMenu: (origin: HTMLElement) =>
          void this.menus.open(origin, [
            { text: 'tooltip_download_file', icon: 'download--small', run: () => this.download.emit(media) },
          ]),
      },
    }));
  });

  /** Upright pictures are shown whole, all others fill the place that waits for them. */
  protected fit({ target }: Event): void {
    // The natural size is known only once the picture has loaded; before that both sides are 0.
    // 800 × 1200 counts as upright, a square does not. The class is set or removed each time, so
    // an element that gets another picture is corrected.
    const picture = target as HTMLImageElement;
    picture.classList.toggle('upright', picture.naturalHeight > picture.naturalWidth);
  }

  /**
   * Can be called in field initialisers, as `media` is read only when the result is. A file
   * without a `mime` is in none of the lists.
   */
  private ofKind(start: string) {
    return computed(() => this.media().filter(({ mime }) => mime?.startsWith(start)));
  }
}

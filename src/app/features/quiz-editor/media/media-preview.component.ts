import { ChangeDetectionStrategy, Component, computed, inject, input, resource } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { MediaTypeService } from '@app/core/util/media-type.service';

const ICONS: Partial<Record<string, IconName>> = {
  pdf: 'document-pdf.svg',
  youtube: 'illus-youtube.svg',
  vimeo: 'illus-vimeo.svg',
  video: 'video--large',
  audio: 'audio--medium',
};

/** Some systems know no type for WebM. */
export const mimeOf = ({ type, name }: File): string => type || (/\.webm$/i.test(name) ? 'video/webm' : '');

/** A small picture of a medium, or the sign of its kind. A file that was just chosen wins over the stored one. */
@Component({
  selector: 'trelva-media-preview',
  imports: [LoadingSpinnerComponent, SvgIconComponent],
  template: `
    @if (localPicture.isLoading()) {
      <trelva-loading-spinner hideText />
    } @else if (url(); as url) {
      <img alt="" [src]="url" />
    } @else if (icon(); as icon) {
      <trelva-svg-icon size="largest" [icon]="icon" />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      color: var(--mat-sys-on-surface-variant);
    }

    img {
      max-width: 120px;
      max-height: 90px;
      border-radius: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MediaPreviewComponent {
  private readonly types = inject(MediaTypeService);

  readonly media = input<Partial<MediaDTO> | null>();
  readonly temp = input<File>();

  private readonly type = computed(() => {
    const [media, temp] = [this.media(), this.temp()];
    if (temp) {
      return this.types.getMediaType(mimeOf(temp));
    }
    if (this.types.isYouTube(media)) {
      return 'youtube';
    }
    return this.types.isVimeo(media) ? 'vimeo' : this.types.getMediaType(media?.mime);
  });

  protected readonly localPicture = resource({
    params: () => (this.type() === 'image' ? this.temp() : undefined),
    loader: ({ params }) => readAsAddress(params),
  });
  protected readonly url = computed(() => {
    const media = this.type() === 'image' ? this.media() : undefined;
    return this.temp() ? this.localPicture.value() : media?.thumbnail || media?.url;
  });
  protected readonly icon = computed(() => ICONS[this.type() ?? '']);
}

/** Null for a file that can't be read. */
function readAsAddress(file: File): Promise<string | null> {
  return new Promise(resolve => {
    const reader = new FileReader();
    reader.onloadend = () => resolve(reader.result as string | null);
    reader.readAsDataURL(file);
  });
}

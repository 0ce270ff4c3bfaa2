import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { MimeIconComponent } from '../mime-icon.component';
import { FileSizeFormatPipe } from '@app/shared/text/pipes/file-size-format.pipe';
import { fileTypeOf } from '@app/shared/files/file-type';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** An attached file as a tile; a click anywhere on it asks for the file. */
@Component({
  selector: 'trelva-document',
  imports: [FileSizeFormatPipe, MimeIconComponent, SvgIconComponent],
  templateUrl: './document.component.html',
  styleUrl: './document.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentComponent {
  readonly media = input.required<MediaDTO>();
  /** The file's kind and size beside its name; without them the tile is a single line. */
  readonly showDetails = input(true, { transform: booleanAttribute });
  /** A small picture of the file in place of its kind. */
  readonly showPreview = input(false, { transform: booleanAttribute });
  readonly showDownloadIcon = input(false, { transform: booleanAttribute });

  readonly download = output<MediaDTO>();

  /** Many a name has no ending; it only counts where the media type says nothing. */
  protected readonly telltaleName = computed(() =>
    fileTypeOf({ fileMime: this.media().mime }) ? undefined : this.media().name,
  );
}

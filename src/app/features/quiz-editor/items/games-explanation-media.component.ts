/*
 * Offers the upload form for one picture or video and passes a chosen file on; it keeps nothing
 * itself, so the parent has to set `media` for the file to show.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { TranslatePipe } from '@ngx-translate/core';
import { FileUploadFormComponent } from '../media/file-upload-form.component';
import { PICTURE_TYPES, VIDEO_TYPES } from './game-item';

/** The picture or video that is shown with a question's explanation. */
@Component({
  selector: 'trelva-games-explanation-media',
  imports: [FileUploadFormComponent, TranslatePipe],
  template: `
    <trelva-file-upload-form
      [accept]="accept"
      [file]="media()"
      [label]="'explanation_media' | translate"
      (addFile)="addMedia.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GamesExplanationMediaComponent {
  /**
   * Either what the server has or a file that still waits for its upload.
   */
  readonly media = input<MediaDTO | File | null>();

  readonly addMedia = output<File>();

  protected readonly accept = `${PICTURE_TYPES}, ${VIDEO_TYPES}`;
}

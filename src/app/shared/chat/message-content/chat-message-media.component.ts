/*
 * Splits the attachments by the start of their MIME type into four lists and draws these one after
 * the other: audio players, then pictures and videos in a shared block, then documents. The lists
 * are computed from the same `medias` input and keep its order within a kind. An attachment
 * without a MIME type, or with one such as `text/plain`, falls into no list and is not drawn.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { MediaDTO } from '@app/api/model/media-dto';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { DocumentComponent } from '@app/shared/files/document/document.component';
import { FileService } from '@app/shared/files/file/file.service';
import { AudioPlayerComponent } from '@app/shared/media/audio-player/audio-player.component';
import { ChatMessagePicturesComponent } from './chat-message-pictures.component';
import { ChatMessageVideoComponent } from './chat-message-video.component';
import { ThumbnailSize } from './thumbnail-size';

/** The attachments of a message, sorted by kind. */
@Component({
  selector: 'trelva-chat-message-media',
  imports: [
    AudioPlayerComponent,
    ChatMessagePicturesComponent,
    ChatMessageVideoComponent,
    DocumentComponent,
    MissingCodeComponent,
  ],
  template: `
    @for (media of audios(); track $index) {
      <!-- Setting up a player must not hold back the messages around it. -->
      <div class="audio">
        @defer (on idle) {
          <trelva-audio-player showTime [audioUrl]="media.url ?? ''" />
        } @error {
          <trelva-missing-code />
        }
      </div>
    }
    @if (images().length || videos().length) {
      <div class="thumbnails" [class.in-a-row]="isParentMsg()">
        @for (media of images(); track $index) {
          <trelva-chat-message-pictures [isParentMsg]="isParentMsg()" [media]="media" [size]="size()" />
        }
        @for (media of videos(); track $index) {
          <trelva-chat-message-video [media]="media" [size]="size()" />
        }
      </div>
    }
    @for (media of documents(); track $index) {
      <trelva-document
        [media]="media"
        [showDetails]="!isParentMsg()"
        [showDownloadIcon]="!isParentMsg()"
        (download)="files.download(media.url ?? '', media.name ?? '')"
      />
    }
  `,
  styles: `
    :host,
    .thumbnails {
      display: flex;
      flex-direction: column;
      gap: 8px;
      min-width: 0;
    }

    .in-a-row {
      flex-flow: row wrap;
      gap: 4px;
    }

    .audio {
      display: grid;
      align-items: center;
      width: 280px;
      max-width: 100%;
      min-height: 48px;
    }

    trelva-document {
      max-width: 320px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatMessageMediaComponent {
  protected readonly files = inject(FileService);

  /**
   * Null and undefined count as no attachments. A change has to arrive as a new array: signals
   * compare by identity, so a push into the old one would go unnoticed.
   */
  readonly medias = input<readonly MediaDTO[] | null>();
  /** They belong to a quoted message, and take less room. */
  readonly isParentMsg = input(false, { transform: booleanAttribute });
  /**
   * Reaches the pictures and videos only; players and documents take their widths from the styles
   * above.
   */
  readonly size = input<ThumbnailSize>('large');

  /**
   * The four prefixes exclude one another, so no attachment is drawn twice: `audio/mpeg` lands
   * here, `application/pdf` in the documents.
   */
  protected readonly audios = this.ofKind('audio/');
  protected readonly images = this.ofKind('image/');
  protected readonly videos = this.ofKind('video/');
  protected readonly documents = this.ofKind('application/');

  /**
   * Runs once for each kind while the component is constructed. The filter itself waits until the
   * template reads the signal, and runs again after `medias` has changed.
   */
  private ofKind(kind: string) {
    return computed(() => this.medias()?.filter(media => media.mime?.startsWith(kind)) ?? []);
  }
}

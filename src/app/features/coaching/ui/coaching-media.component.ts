/*
 * Provides the file of a review to the template and carries out the actions on it: download, PDF
 * view, sharing in a chat and sharing as news. The values shown are derived from the review input,
 * so they follow when another review is passed in. The actions read them at the moment of the
 * click. Both dialogs are imported on demand, which keeps their code out of this component's own
 * imports.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { Router } from '@angular/router';
import { ReviewDTO } from '@app/api/model/review-dto';
import { selectCanPostNews } from '@app/core/store';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FileService } from '@app/shared/files/file/file.service';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { VideoComponent } from '@app/shared/media/video.component';
import { FileSizeFormatPipe } from '@app/shared/text/pipes/file-size-format.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';

/** The file under review, with the ways to save it and pass it on. */
@Component({
  selector: 'trelva-coaching-media',
  imports: [
    FileSizeFormatPipe,
    MatButton,
    MatIconButton,
    MatMenu,
    MatMenuItem,
    MatMenuTrigger,
    MimeIconComponent,
    SvgIconComponent,
    TranslatePipe,
    VideoComponent,
  ],
  templateUrl: './coaching-media.component.html',
  styleUrl: './coaching-media.component.scss',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingMediaComponent {
  private readonly dialogs = inject(DialogService);
  private readonly files = inject(FileService);
  private readonly router = inject(Router);

  readonly review = input.required<ReviewDTO>();

  protected readonly canPostNews = inject(Store).selectSignal(selectCanPostNews);
  protected readonly isLargeScreen = isLargeScreen();
  protected readonly media = computed(() => this.review().media);
  protected readonly url = computed(() => this.media().url ?? '');
  /**
   * The part of the MIME type before the slash: 'video/mp4' gives 'video'. Without a MIME type it
   * is undefined.
   */
  protected readonly kind = computed(() => this.media().mime?.split('/')[0]);
  /**
   * A video has the icon on large screens alone, and an 'application' file such as a PDF has none.
   * Other kinds have it on each screen size, including a file whose kind is unknown.
   */
  protected readonly hasDownloadIcon = computed(() =>
    this.kind() === 'video' ? this.isLargeScreen() : this.kind() !== 'application',
  );

  downloadMedia(): void {
    this.files.download(this.url(), this.media().name ?? '');
  }

  /**
   * The browser fires popstate when the user goes back or forward in the history, and the dialog
   * gets this event as its until stream.
   */
  openPdfViewerDialog(): void {
    void this.dialogs.open(
      () =>
        import('@app/shared/files/pdf-viewer-dialog/pdf-viewer-dialog.component').then(
          m => m.PdfViewerDialogComponent,
        ),
      { data: { url: this.url() }, until: fromEvent(window, 'popstate') },
    );
  }

  openShareMediaInChat(): void {
    void this.dialogs.open(
      () =>
        import('./coaching-media-share-chat-dialog.component').then(
          m => m.CoachingMediaShareChatDialogComponent,
        ),
      { data: { media: this.media() } },
    );
  }

  /**
   * The data travels as navigation state, which the router keeps in the browser's history entry
   * and not in the address. It must therefore stay plain data that the browser can clone.
   */
  openShareMediaInNews(): void {
    const { media, title, description } = this.review();
    void this.router.navigate(['/home/create'], { state: { data: { media, title, description } } });
  }
}

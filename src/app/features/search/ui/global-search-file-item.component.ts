/*
 * Shows a file hit whose title opens it in the way its type allows, beside a separate button for
 * downloading it. Name and media type give a file type, and this together with the address decides
 * which branch of the template's switch is drawn. The component downloads nothing itself: it emits
 * downloadFile and leaves the work to its parent. PDFs are opened from here, in a dialog whose
 * code is loaded on demand.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { fileTypeOf } from '@app/shared/files/file-type';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';

/** A file among the hits: it opens where the client can show it, and is downloaded otherwise. */
@Component({
  selector: 'trelva-global-search-file-item',
  imports: [MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    <span class="icon"><trelva-svg-icon icon="document--small" /></span>
    <div class="text">
      @switch (opening()) {
        @case ('gallery') {
          <a
            class="target"
            data-gallery="search"
            [attr.type]="fileType() === 'VIDEO' ? 'video/webm' : null"
            [href]="mediaUrl()"
            >{{ shownTitle() }}</a
          >
        }
        @case ('tab') {
          <a class="target" rel="noopener" target="_blank" [href]="mediaUrl()">{{ shownTitle() }}</a>
        }
        @case ('viewer') {
          <button class="target" type="button" (click)="openPdfViewerDialog(mediaUrl())">
            {{ shownTitle() }}
          </button>
        }
        @case ('download') {
          <button class="target" type="button" (click)="downloadFile.emit()">{{ shownTitle() }}</button>
        }
        @default {
          <span class="title">{{ shownTitle() }}</span>
        }
      }
      @if (shownDescription(); as description) {
        <div class="details">{{ description }}</div>
      }
    </div>
    @if (mediaUrl() && fileType() !== 'URL') {
      <button
        class="download"
        matIconButton
        type="button"
        [attr.aria-label]="('tooltip_download_file' | translate) + ': ' + shownTitle()"
        [matTooltip]="'tooltip_download_file' | translate"
        (click)="downloadFile.emit()"
      >
        <trelva-svg-icon icon="download--medium" />
      </button>
    }
  `,
  styleUrl: './hit.scss',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    .icon {
      flex: none;
      padding: 8px 12px;
      border-radius: var(--mat-sys-corner-full);
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-primary);
    }

    .text {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .title {
      font: var(--mat-sys-title-small);
    }

    .download {
      z-index: 1;
      margin-inline-end: -8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalSearchFileItemComponent {
  private readonly dialogs = inject(DialogService);

  /** Title and description come with the server's marks around what was searched for. */
  readonly title = input<string>();
  readonly description = input<string | null>();
  readonly mediaType = input('');
  readonly mediaUrl = input('');
  readonly mediaName = input<string>();

  readonly downloadFile = output();

  /**
   * Interpolation would print the server's marks as literal text, so they are taken out before
   * display.
   */
  protected readonly shownTitle = computed(() => withoutMarks(this.title()));
  protected readonly shownDescription = computed(() => withoutMarks(this.description()));
  protected readonly fileType = computed(() =>
    fileTypeOf({ fileMime: this.mediaType(), fileName: this.mediaName() }),
  );
  /**
   * An empty address is passed on as it is, matches no case and leaves a plain title. With an
   * address, a type missing from OPENINGS becomes 'download': an IMAGE gives 'gallery', while
   * menu.docx gives a button that emits downloadFile.
   */
  protected readonly opening = computed(() => this.mediaUrl() && (OPENINGS[this.fileType()] ?? 'download'));

  protected openPdfViewerDialog(url: string): void {
    // The import sits inside a function, so the viewer's code is not fetched along with the search
    // page. The observable given as until emits on popstate, which the browser fires on moving
    // back or forward through the history.
    void this.dialogs.open(
      () =>
        import('@app/shared/files/pdf-viewer-dialog/pdf-viewer-dialog.component').then(
          m => m.PdfViewerDialogComponent,
        ),
      { data: { url }, until: fromEvent(window, 'popstate') },
    );
  }
}

/**
 * Stands below the class that reads it, which works because the computed signal first runs on an
 * instance, after the module has been evaluated. Partial makes a lookup possibly undefined, hence
 * the fallback in opening.
 */
const OPENINGS: Partial<Record<string, 'gallery' | 'viewer' | 'tab'>> = {
  IMAGE: 'gallery',
  VIDEO: 'gallery',
  PDF: 'viewer',
  URL: 'tab',
};

/**
 * Matches lower-case b tags without attributes, opening or closing. Null and undefined both come
 * out as undefined, which hides the description block.
 */
const withoutMarks = (text: string | null | undefined) => text?.replace(/<\/?b>/g, '');

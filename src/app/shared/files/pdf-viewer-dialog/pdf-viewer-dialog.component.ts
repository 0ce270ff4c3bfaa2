/*
 * Shows a PDF in a dialog that fills the window, with a failure message in place of the viewer
 * when loading goes wrong. One signal switches between the two: the viewer's `failed` output sets
 * it and the "try again" button clears it. The viewer's code is loaded only when it is first
 * needed, with a spinner until then. For as long as the dialog is open it holds a history entry,
 * which is removed as it closes.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogClose, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { HistoryEntry } from '@app/shared/layout/history-entry';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { PdfViewerComponent } from './pdf-viewer.component';

export interface PdfViewerDialogData {
  url: string;
}

/** All of the window; only "Back" closes it, its own or the browser's. */
@Component({
  selector: 'trelva-pdf-viewer-dialog',
  imports: [
    LoadingSpinnerComponent,
    MissingCodeComponent,
    MatButton,
    MatDialogClose,
    MatDialogTitle,
    PdfViewerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <h2 mat-dialog-title class="visually-hidden">PDF</h2>
    <header>
      <button matButton mat-dialog-close>
        <trelva-svg-icon icon="back--small" />
        {{ 'back' | translate }}
      </button>
    </header>
    @if (hasFailed()) {
      <div class="failure" role="alert">
        {{ 'loading_failed' | translate }}
        <button matButton="outlined" (click)="hasFailed.set(false)">{{ 'try_again' | translate }}</button>
      </div>
    } @else {
      @defer {
        <trelva-pdf-viewer [url]="url" (failed)="hasFailed.set(true)" />
      } @placeholder {
        <trelva-loading-spinner />
      } @error {
        <trelva-missing-code />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }

    header {
      padding: 8px;
    }

    trelva-pdf-viewer {
      flex: 1;
      min-height: 0;
    }

    trelva-loading-spinner,
    .failure,
    p {
      margin: auto;
    }

    .failure {
      display: grid;
      justify-items: center;
      gap: 12px;
    }

    /* Room for the status bar of a phone. */
    @media (max-width: 1193px) {
      header {
        padding-block-start: 28px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfViewerDialogComponent extends BaseDialog<PdfViewerDialogData> {
  /**
   * `disableClose` stops Escape and clicks on the backdrop; closing from code or through
   * `mat-dialog-close` still works.
   */
  static override readonly config: DialogConfig = {
    minWidth: '100vw',
    maxWidth: '100vw',
    height: '100vh',
    panelClass: 'dialog-window',
    disableClose: true,
  };

  protected readonly url = this.data.url;
  protected readonly hasFailed = signal(false);

  constructor() {
    super();
    const historyEntry = new HistoryEntry(() => this.close());
    historyEntry.enter();
    // Tied to the dialog's reference, because the header's button closes through that and not
    // through a method of this class. So the entry goes whichever way the dialog closes. The
    // stream completes after its one event and needs no unsubscribing.
    inject(MatDialogRef)
      .beforeClosed()
      .subscribe(() => historyEntry.remove());
  }
}

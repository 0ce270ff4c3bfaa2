/*
 * Offers one file through a large button with its icon and name, and smaller buttons below. The
 * mime type decides what the large button does: it opens the viewer for a PDF and downloads
 * anything else. Both ways first emit `opened`, then hand the file to the dialog or file service.
 * The fallback icon is part of the template throughout; the sibling rule in the styles hides it
 * once the mime icon has content.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FileService } from '@app/shared/files/file/file.service';
import { MimeIconComponent } from '@app/shared/files/mime-icon.component';
import { PdfViewerDialogComponent } from '@app/shared/files/pdf-viewer-dialog/pdf-viewer-dialog.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** A document to download; a PDF can also be read on the spot. */
@Component({
  selector: 'trelva-quiz-documents',
  imports: [MatButton, MimeIconComponent, SvgIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="file"
      [attr.aria-label]="name() || ((isPdf() ? 'open' : 'tooltip_download_file') | translate)"
      (click)="isPdf() ? open() : download()"
    >
      <trelva-mime-icon size="largest" [mime]="mime()" />
      <trelva-svg-icon class="unknown" icon="document--small" size="xlarge" />
      {{ name() }}
    </button>
    <div>
      @if (isPdf()) {
        <button matButton="outlined" type="button" (click)="open()">
          <trelva-svg-icon icon="view--small" />
          {{ 'open' | translate }}
        </button>
      }
      <button matButton="outlined" type="button" (click)="download()">
        <trelva-svg-icon icon="download--small" />
        {{ 'tooltip_download_file' | translate }}
      </button>
    </div>
  `,
  styles: `
    :host,
    .file {
      display: grid;
      justify-items: center;
      gap: 16px;
    }

    .file {
      gap: 8px;
      padding: 8px;
      border: 0;
      border-radius: 8px;
      background: none;
      color: var(--mat-sys-on-surface-variant);
      font: inherit;
      overflow-wrap: anywhere;
      cursor: pointer;
    }

    trelva-mime-icon:not(:empty) + .unknown {
      display: none;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizDocumentsComponent {
  private readonly dialogs = inject(DialogService);
  private readonly files = inject(FileService);

  readonly file = input.required<string>();
  /**
   * Without a type the file counts as no PDF and is offered as a download only.
   */
  readonly mime = input<string>();
  /**
   * When it is missing or empty, the large button is labelled with what a click on it does.
   */
  readonly name = input<string>();

  /** In the viewer or as a download. */
  readonly opened = output();

  /**
   * The comparison is exact, so a type with parameters, such as 'application/pdf; version=1',
   * gives false.
   */
  protected readonly isPdf = computed(() => this.mime() === 'application/pdf');

  protected open(): void {
    // Emitted before the viewer opens, so the parent doesn't wait for the learner to close it.
    this.opened.emit();
    void this.dialogs.open(PdfViewerDialogComponent, { data: { url: this.file() } });
  }

  protected download(): void {
    this.opened.emit();
    // The name is optional here, but the service is given a string either way.
    this.files.download(this.file(), this.name() ?? '');
  }
}

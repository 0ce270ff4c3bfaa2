import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  IPDFViewerApplication,
  NgxExtendedPdfViewerModule,
  PDFScriptLoaderService,
  pdfDefaultOptions,
} from 'ngx-extended-pdf-viewer';

// Only below an absolute address does it find its fonts and decoders.
pdfDefaultOptions.assetsFolder = new URL('assets/pdf-viewer', document.baseURI).href;
// Documents are shown, not run.
pdfDefaultOptions.enableScripting = false;

/** The viewer with its settings. Its code is large: load it with the first document that is shown. */
@Component({
  selector: 'trelva-pdf-viewer',
  imports: [NgxExtendedPdfViewerModule],
  template: `
    <ngx-extended-pdf-viewer
      [src]="url()"
      [language]="language"
      [useInlineScripts]="false"
      theme="dark"
      zoom="auto"
      backgroundColor="#414141"
      [textLayer]="true"
      [showTextEditor]="false"
      [showDrawEditor]="false"
      [showStampEditor]="false"
      [showHighlightEditor]="false"
      [showCommentEditor]="false"
      [showSignatureEditor]="false"
      [showOpenFileButton]="false"
      [showHandToolButton]="false"
      [showInfiniteScrollButton]="false"
      [showHorizontalScrollButton]="false"
      [showWrappedScrollButton]="false"
      [showSinglePageModeButton]="false"
      [showBookModeButton]="false"
      [showSpreadButton]="false"
      [showPresentationModeButton]="true"
      (pdfLoadingFailed)="failed.emit()"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PdfViewerComponent {
  readonly url = input.required<string>();
  readonly failed = output();

  /** The viewer's own texts come in the language of the client; it has Mexico's Spanish. */
  protected readonly language = inject(TranslateService)
    .getCurrentLang()
    ?.replace('es-419', 'es-MX')
    .replace('de-CH', 'de');

  constructor() {
    const viewer = inject(PDFScriptLoaderService);
    // What the library has planned asks for this; by itself, it notices only the end of the whole client.
    viewer.shuttingDown = false;
    inject(DestroyRef).onDestroy(() => {
      viewer.shuttingDown = true;
      const events = (viewer.PDFViewerApplication as IPDFViewerApplication | undefined)?.eventBus;
      if (events) {
        // Pages that are still being drawn would report to what is gone.
        events.dispatch = () => undefined;
      }
    });
  }
}

/*
 * Shows the release note that comes with the client, next to the version and the release date. The
 * version and the note are signals made from observables, so both are requested as soon as the
 * dialog is created and are undefined until the first value arrives. The service that reads the
 * note is provided by the component itself and lives no longer than the dialog. The list of
 * languages, the user's own language and the jump to a section work together through the same
 * two-letter codes in capitals.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { MatDialogModule } from '@angular/material/dialog';
import { DomSanitizer } from '@angular/platform-browser';
import { VersionService } from '@app/core/start/version.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, map, of } from 'rxjs';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { ReleaseNoteService } from './release-note.service';

/** Tells what is new in a release, in every language. */
@Component({
  selector: 'trelva-release-note-dialog',
  imports: [
    AsyncPipe,
    DialogTitleComponent,
    NgxDatePipe,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogModule,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './release-note-dialog.component.html',
  styleUrl: './release-note-dialog.component.scss',
  providers: [ReleaseNoteService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReleaseNoteDialogComponent extends BaseDialog {
  static override readonly config: DialogConfig = { size: 'medium' };

  readonly #sanitizer = inject(DomSanitizer);
  readonly #translate = inject(TranslateService);

  /** The sections of the note: the end of the element's id, and the key of its language's name. */
  protected readonly languages = [
    { id: 'EN', name: 'lang_button_en_us' },
    { id: 'DE', name: 'lang_button_de_ch' },
    { id: 'FR', name: 'lang_button_fr' },
    { id: 'IT', name: 'lang_button_it' },
    { id: 'PT', name: 'lang_button_pt_br' },
    { id: 'ES', name: 'lang_button_es_419' },
  ];

  /**
   * A shell version wins over that of the web client: version "2.4" with build "17" reads "2.4
   * (17)". Without one, the web version is shown, trimmed because it may end in a line break.
   */
  protected readonly version = toSignal(
    inject(VersionService)
      .getVersion()
      .pipe(
        map(({ webVersion, shellAppInfo: { version, build } }) =>
          version ? `${version} (${build})` : webVersion.trim(),
        ),
      ),
  );
  /**
   * Brings the current language into the form of the ids above: "de-CH" becomes "DE". It stays
   * undefined as long as no language is set.
   */
  protected readonly ownLanguage = computed(() => this.#translate.currentLang()?.slice(0, 2).toUpperCase());
  protected readonly releaseDate = APP_CONSTANTS.releaseNoteInfo.releaseDate;
  /** Absent while it loads; without a text when loading failed. */
  protected readonly note = toSignal(
    inject(ReleaseNoteService)
      .getReleaseNote()
      .pipe(
        catchError(() => of('')),
        // The client's own file; the sanitiser would take the ids away that the links lead to.
        map(html => this.#sanitizer.bypassSecurityTrustHtml(html)),
      ),
  );

  /**
   * The target is part of the loaded note and not of the template, so it is looked up in the
   * document. Before the note is there, or when it has no such section, nothing happens.
   */
  protected scrollTo(language: string): void {
    document.getElementById(`lang-${language}`)?.scrollIntoView({ behavior: 'smooth' });
  }
}

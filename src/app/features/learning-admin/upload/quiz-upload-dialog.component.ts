/*
 * Sends one package as soon as the dialog is created and follows two separate sources: the
 * progress of the request and the outcome of the import, which comes as an event. From these and
 * the state of the socket it derives whether the outcome may have been missed, and from all of
 * them the text of the button. That text also decides whether "back" may close the dialog, so a
 * change to its conditions changes the closing too.
 */
import {
  ANIMATION_MODULE_TYPE,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatProgressBar } from '@angular/material/progress-bar';
import { TextKey } from '@app/core/language/text-key';
import { selectIsCurrentAccountSocketOnline } from '@app/core/store';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';
import { NOTHING_SENT, PackageUploadService, UploadMode } from './package-upload';
import { QuizUploadErrorTableComponent } from './quiz-upload-error-table.component';

/**
 * What the opener has to supply. The mode selects both the way of sending and the kind of outcome
 * waited for, so it must suit the file.
 */
export interface QuizUploadDialogData {
  file: File;
  mode: UploadMode;
  successMsg: TextKey;
}

/** Sends a package and waits for its import. Closing it abandons the sending, but not an import that has begun. */
@Component({
  selector: 'trelva-quiz-upload-dialog',
  imports: [
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatProgressBar,
    QuizUploadErrorTableComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './quiz-upload-dialog.component.html',
  styles: `
    .state {
      display: grid;
      justify-items: center;
      gap: 8px;
      padding-block: 16px;
      text-align: center;
    }

    .percent {
      font: var(--mat-sys-headline-small);
      font-variant-numeric: tabular-nums;
    }

    trelva-svg-icon {
      color: var(--success);
    }
  `,
  // The progress bar moves although nothing else is animated.
  viewProviders: [{ provide: ANIMATION_MODULE_TYPE, useValue: 'BrowserAnimations' }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizUploadDialogComponent extends BaseDialog<QuizUploadDialogData> {
  /**
   * Neither a click beside the dialog nor a navigation closes it by itself. Going back is left to
   * the rule set in the constructor.
   */
  static override readonly config: DialogConfig = {
    disableClose: true,
    closeOnNavigation: false,
    width: '480px',
  };

  private readonly uploads = inject(PackageUploadService);
  private readonly isOnline = inject(Store).selectSignal(selectIsCurrentAccountSocketOnline);

  // Listens before it sends: the outcome may come sooner than the request's answer.
  protected readonly result = toSignal(this.uploads.awaitImportResult(this.data.mode));
  /** Null when the request has failed. */
  protected readonly upload = toSignal(
    this.uploads.startUpload(this.data.mode, this.data.file).pipe(catchError(() => of(null))),
    { initialValue: NOTHING_SENT },
  );
  /** The outcome is told only once: who is offline then never hears of it. */
  protected readonly mayHaveMissedIt = linkedSignal<boolean, boolean>({
    // Being offline matters once the request is done: at 40 percent a lost connection changes
    // nothing yet, while DONE and offline gives true. A failed request is null and gives false.
    source: () =>
      this.upload()?.status === 'UNANSWERED' || (this.upload()?.status === 'DONE' && !this.isOnline()),
    // Once true, it stays true through the former value, even when the socket is online again,
    // because an outcome sent in between is not repeated.
    computation: (isDeaf, before) => isDeaf || !!before?.value,
  });
  /**
   * An outcome outranks the rest, so a late success turns "close" into "done" even after the
   * warning. "cancel" needs all three: no outcome, a request that has not failed, and no suspicion
   * of a missed outcome. A failed import or a failed request gives "close".
   */
  protected readonly buttonText = computed((): TextKey => {
    const result = this.result();
    const isWaiting = !result && !!this.upload() && !this.mayHaveMissedIt();
    return result?.status === 'SUCCESSFUL' ? 'done' : isWaiting ? 'cancel' : 'close';
  });

  constructor() {
    super();
    // Passes a function, not the present text, so that the answer fits the moment of going back.
    this.closeOnBackUnless(() => this.buttonText() === 'cancel');
  }
}

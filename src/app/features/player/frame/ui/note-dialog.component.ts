/*
 * Edits the note on a chosen passage, saves it on the server and closes with the result. An
 * annotation without an id is created through `AnnotationsService`, one with an id is updated
 * through the API, and both ways end in the same kind of result. While a request runs, `isSaving`
 * and the lock of the dialog are set together. A history entry, entered in the constructor, turns
 * "back" into `stepBack`, which asks before written text is lost.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, finalize, map, tap } from 'rxjs';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { ConfirmationDialogComponent } from '@app/shared/dialogs/confirmation-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { HistoryEntry } from '@app/shared/layout/history-entry';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { RichTextEditorComponent } from '@app/shared/text/rich-text-editor/rich-text-editor.component';
import {
  AnnotationsService,
  ChosenPassage,
  SavedAnnotation,
  overlapsNote,
} from '../data/annotations.service';

/** Blanks alone make no note: the notebook would show it as a highlight, which can't be edited. */
const hasText = (html: string) =>
  !!new DOMParser().parseFromString(html, 'text/html').body.textContent.trim();

/** Writes, changes or deletes the note on a passage. It saves by itself and closes with what it has saved. */
@Component({
  selector: 'trelva-note-dialog',
  imports: [
    AsyncPipe,
    DialogTitleComponent,
    MatButton,
    MatDialogModule,
    MatIconButton,
    NgxDatePipe,
    RichTextEditorComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './note-dialog.component.html',
  styleUrl: './note-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoteDialogComponent extends BaseDialog<ChosenPassage, SavedAnnotation> {
  static override readonly config: DialogConfig = { size: 'medium', panelClass: 'dialog-form' };

  private readonly annotations = inject(AnnotationsService);
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly isLarge = isLargeScreen();
  protected readonly annotation = this.data.annotation;
  protected readonly previousComment = overlapsNote(this.data);
  protected readonly messageForm = new FormControl(this.annotation.comment ?? '');
  /** A change was sent without success. Perhaps only the answer was lost, and the server has it. */
  private readonly isUnsure = signal(false);
  /**
   * Tells whether there is something to save: more than blanks, and different from the stored
   * comment. After a failure the difference no longer matters. Say the stored note is `a` and
   * sending `b` failed: the server may hold `b` by now, so going back to `a` has to be savable
   * too.
   */
  protected readonly isWritten = controlSignal(
    signal(this.messageForm),
    ({ value }) => hasText(value ?? '') && (this.isUnsure() || value !== this.annotation.comment),
  );
  protected readonly isSaving = signal(false);
  private readonly historyEntry = new HistoryEntry(isPageLeft => void this.stepBack(isPageLeft));
  /**
   * Keeps a second "back" from opening a second question over the first.
   */
  private isAsking = false;

  constructor() {
    super();
    this.historyEntry.enter();
    // Covers every way the dialog can close, so that no entry of it is left in the history.
    inject(MatDialogRef)
      .beforeClosed()
      .subscribe(() => this.historyEntry.remove());
  }

  protected save(): void {
    // A second call during a request would send the note twice, and for a new passage that means
    // creating it twice.
    if (!this.isWritten() || this.isSaving()) {
      return;
    }
    const { id } = this.annotation;
    const comment = this.messageForm.value ?? '';
    this.setSaving(true);
    // Compared with undefined rather than tested for truth, so an id of 0 would still mean an
    // update. `finalize` runs after success and failure alike, but only after the handlers below:
    // on success `close` is called before the lock is lifted.
    (id === undefined ? this.createAnnotation(comment) : this.updateAnnotation(id, comment))
      .pipe(finalize(() => this.setSaving(false)))
      .subscribe({
        next: saved => this.close(saved),
        error: failure => {
          // The dialog stays open with its text, and from now on `isWritten` also accepts the
          // stored comment unchanged.
          this.isUnsure.set(true);
          this.notices.failure(failure);
        },
      });
  }

  protected openDeleteDialog(): void {
    // Closes without a result, since nothing was saved, before the question about the deletion
    // opens. The cast below holds only for an annotation that is already stored.
    this.close();
    this.annotations.openDeleteDialog(
      this.annotation as LearningContentAnnotationDTO,
      this.data.contentFrame,
    );
  }

  /** A finger on the edge of a phone's screen is enough for it. */
  private async stepBack(isPageLeft: boolean): Promise<void> {
    // When the page itself is left there is no time for a question, so the dialog closes even with
    // unsaved text. Otherwise it closes at once only if nothing is written and no request is
    // running.
    if (isPageLeft || !(this.isWritten() || this.isSaving())) {
      this.close();
      return;
    }
    // From here the dialog remains, whether a request is running, the question is already open or
    // it is about to be asked. So this comes before the early return and the `await`.
    this.historyEntry.stay();
    if (this.isSaving() || this.isAsking) {
      return;
    }
    this.isAsking = true;
    const isDiscarded = await this.dialogs.open(ConfirmationDialogComponent, {
      data: {
        title: 'warning',
        message: 'dirty_modal_warning',
        primaryButtonText: 'yes',
        secondaryButtonText: 'no',
      },
    });
    // Reset for either answer, so that the next "back" can ask again.
    this.isAsking = false;
    if (isDiscarded) {
      this.close();
    }
  }

  private createAnnotation(comment: string): Observable<SavedAnnotation> {
    // The lengths tell whether all overlapped annotations were replaced. With two of them in the
    // passage, an answer that lists two brings the success notice, and one that lists a single
    // annotation doesn't.
    return this.annotations.createInPlaceOfOverlapped(this.data, comment).pipe(
      tap(({ existingAnnotation }) => {
        // Otherwise the notice about the failed deletion has to stay.
        if (existingAnnotation.length === this.data.existingAnnotation.length) {
          this.notices.success('note_added');
        }
      }),
    );
  }

  private updateAnnotation(id: number, comment: string): Observable<SavedAnnotation> {
    const { learningContentId } = this.data;
    // The later keys win: the new comment replaces the old one from the spread annotation. An
    // update takes the place of no other annotation, hence the empty list in the result.
    return this.api
      .updateAnnotationUsingPOST(learningContentId, id, { ...this.annotation, learningContentId, comment })
      .pipe(
        tap(() => this.notices.success('note_updated')),
        map(annotation => ({ annotation, existingAnnotation: [] })),
      );
  }

  /** Closed meanwhile, the note would be saved and never drawn. */
  private setSaving(isSaving: boolean): void {
    // The signal holds off `save` and `stepBack`, the lock works on the dialog itself. Both have
    // to change together.
    this.isSaving.set(isSaving);
    this.setLocked(isSaving);
  }
}

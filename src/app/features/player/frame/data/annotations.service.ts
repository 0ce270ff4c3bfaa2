import { Injectable, inject } from '@angular/core';
import { Observable, Subject, catchError, defaultIfEmpty, forkJoin, map, of, switchMap } from 'rxjs';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import type { ExistingAnnotationRef } from '@app/core/content-frame/frame-protocol';
import { EventBusService } from '@app/core/events/event-bus.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { postToFrame } from './content-frame';
import { QuizExternalContentHtmlService } from './quiz-external-content-html.service';

/** A stored annotation, or only the text and position of a new selection. */
export type AnnotationDraft = Pick<LearningContentAnnotationDTO, 'selectedText' | 'position'> &
  Partial<LearningContentAnnotationDTO>;

/** A passage that the learner has chosen, with the annotations that it overlaps. */
export interface ChosenPassage {
  learningContentId: number;
  moduleId?: number;
  contentFrame: HTMLIFrameElement | null;
  annotation: AnnotationDraft;
  existingAnnotation: ExistingAnnotationRef[];
}

export interface SavedAnnotation {
  annotation: LearningContentAnnotationDTO;
  /** Those of the overlapped ones that are gone. */
  existingAnnotation: ExistingAnnotationRef[];
}

export const overlapsNote = ({ existingAnnotation }: ChosenPassage) =>
  existingAnnotation.some(({ highlighted }) => !highlighted);

const loadNoteDialog = () => import('../ui/note-dialog.component').then(m => m.NoteDialogComponent);

/** Changes annotations: first on the server, then in the frame and the drawers. No write is ever cancelled. */
@Injectable({ providedIn: 'root' })
export class AnnotationsService {
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly bus = inject(EventBusService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly rowActions = inject(RowActionService);
  private readonly state = inject(QuizExternalContentHtmlService);

  private readonly deletions = new Subject<number>();
  /** The id of each annotation that the learner has deleted, wherever that was. */
  readonly deleted$ = this.deletions.asObservable();

  highlight(passage: ChosenPassage, done: () => void): void {
    this.rowActions
      .run({
        once: `annotate ${passage.annotation.position}`,
        confirm: overlapsNote(passage)
          ? {
              title: 'replace_existing_note',
              message: 'existing_note_present_general_message',
              primaryButtonText: 'replace',
              secondaryButtonText: 'cancel',
            }
          : undefined,
        request: () => this.createInPlaceOfOverlapped(passage),
      })
      .subscribe(saved => {
        postToFrame(passage.contentFrame, { key: 'MARLUNE_TRIGGER_HIGHLIGHT', ...saved });
        this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
        done();
      });
  }

  bookmark({ learningContentId, moduleId, contentFrame, annotation }: ChosenPassage, done: () => void): void {
    const bookmark = { ...annotation, learningContentId, highlighted: false, bookmark: true };
    this.rowActions
      .run({
        once: `bookmark ${annotation.position}`,
        request: () => this.api.createAnnotationUsingPOST(learningContentId, bookmark, moduleId),
        success: 'bookmark_added',
      })
      .subscribe(created => {
        postToFrame(contentFrame, { key: 'MARLUNE_ANNOTATION_TRIGGER_BOOKMARK', annotation: created });
        this.bus.emit({ type: 'REFRESH_BOOKMARK_SIDENAV_CONTENT' });
        done();
      });
  }

  /** Answers what the dialog has saved. */
  async openNoteDialog(data: ChosenPassage): Promise<SavedAnnotation | undefined> {
    const saved = await this.dialogs.open(loadNoteDialog, { data });
    if (saved) {
      this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
    }
    return saved;
  }

  /** A highlight or, with a comment, a note. What it overlaps is deleted only once the new one is safe. */
  createInPlaceOfOverlapped(passage: ChosenPassage, comment?: string): Observable<SavedAnnotation> {
    const { learningContentId, moduleId, existingAnnotation } = passage;
    const record = { ...passage.annotation, learningContentId, comment, highlighted: true };
    const remove = (overlapped: ExistingAnnotationRef) =>
      this.api.deleteAnnotationUsingDELETE(learningContentId, Number(overlapped.id)).pipe(
        map(() => [overlapped]),
        catchError((failure: unknown) => {
          this.notices.failure(failure);
          return of([]);
        }),
      );
    return this.api.createAnnotationUsingPOST(learningContentId, record, moduleId).pipe(
      switchMap(annotation =>
        forkJoin(existingAnnotation.map(remove)).pipe(
          defaultIfEmpty([]),
          map(removed => ({ annotation, existingAnnotation: removed.flat() })),
        ),
      ),
    );
  }

  /** Without a question: for highlights and bookmarks, which are set again in a moment. */
  delete(annotation: LearningContentAnnotationDTO, frame: HTMLIFrameElement | null): void {
    this.rowActions
      .run({ ...this.deletionOf(annotation), success: annotation.bookmark ? 'bookmark_removed' : undefined })
      .subscribe(() => this.erase(annotation, frame));
  }

  openDeleteDialog(annotation: LearningContentAnnotationDTO, frame: HTMLIFrameElement | null): void {
    this.rowActions
      .run({
        ...this.deletionOf(annotation),
        confirmDeletion: { title: 'delete_note', message: 'delete_note_description' },
        success: 'annotation_removed',
      })
      .subscribe(() => this.erase(annotation, frame));
  }

  private deletionOf({ learningContentId, id }: LearningContentAnnotationDTO) {
    return {
      once: `delete annotation ${id}`,
      request: () => this.api.deleteAnnotationUsingDELETE(learningContentId, id),
    };
  }

  private erase(annotation: LearningContentAnnotationDTO, frame: HTMLIFrameElement | null): void {
    this.deletions.next(annotation.id);
    if (annotation.bookmark) {
      this.state.forgetBookmark(annotation.id);
      postToFrame(frame, { key: 'MARLUNE_ANNOTATION_DELETE_BOOKMARK', annotation });
      this.bus.emit({ type: 'REFRESH_BOOKMARK_SIDENAV_CONTENT' });
    } else {
      postToFrame(frame, { key: 'MARLUNE_TRIGGER_DELETE', annotation });
      this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
    }
  }
}

/*
 * Creates, opens and deletes highlights, notes and bookmarks, and keeps the content frame, the
 * stored copies and the side drawers in step with the server. Public methods run their requests
 * through the row actions, with a key that names the action, and update the rest only after an
 * answer. All creation goes through one private method that remembers unfinished attempts, and
 * both ways of deleting share one request and one clean-up. The note dialog reports back through
 * its result, after which the drawers are told to refresh.
 */
import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { Observable, catchError, defaultIfEmpty, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { AnnotationType, LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { Unsaved } from '@app/api/model/unsaved';
import { EventBusService } from '@app/core/events/event-bus.service';
import { CreateOnce } from '@app/core/rest/create-once';
import { selectCurrentUserId } from '@app/core/store';
import { ifGone } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { Store } from '@ngrx/store';
import { postToFrame } from './content-frame';
import { StoredAnnotationsService } from './stored-annotations.service';

/** A stored annotation, or only the text and position of a new selection. */
export type AnnotationDraft = Pick<LearningContentAnnotationDTO, 'selectedText' | 'position'> &
  Partial<LearningContentAnnotationDTO>;

/** A passage that the learner has chosen, with the annotations that it overlaps. */
export interface ChosenPassage {
  learningContentId: number;
  moduleId?: number;
  /**
   * May be null; the methods here pass it on to postToFrame as it is.
   */
  contentFrame: HTMLIFrameElement | null;
  annotation: AnnotationDraft;
  /**
   * These are deleted after the new highlight or note is created; a bookmark leaves them alone.
   */
  existingAnnotation: LearningContentAnnotationDTO[];
}

export interface SavedAnnotation {
  annotation: LearningContentAnnotationDTO;
  /** Those of the overlapped ones that are gone. */
  existingAnnotation: LearningContentAnnotationDTO[];
}

type Creation = CreateOnce<
  Unsaved<LearningContentAnnotationDTO>,
  LearningContentAnnotationDTO,
  LearningContentAnnotationDTO
>;

/**
 * An overlapped annotation counts as a note if its comment isn't empty. Plain highlights are
 * therefore replaced without a question.
 */
export const overlapsNote = ({ existingAnnotation }: ChosenPassage) =>
  existingAnnotation.some(({ comment }) => comment);

/**
 * The dynamic import loads the dialog's code only when a note is opened.
 */
const loadNoteDialog = () => import('../ui/note-dialog.component').then(m => m.NoteDialogComponent);

/** Changes annotations: first on the server, then in the frame and the drawers. No write is ever cancelled. */
@Injectable({ providedIn: 'root' })
export class AnnotationsService {
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly bus = inject(EventBusService);
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly rowActions = inject(RowActionService);
  private readonly stored = inject(StoredAnnotationsService);
  private readonly injector = inject(Injector);
  private readonly userId = inject(Store).selectSignal(selectCurrentUserId);
  /** What was chosen for a passage, until it is saved. */
  private readonly creations = new Map<string, Creation>();

  /**
   * Asks first if a note would be lost, then creates the highlight and deletes what it overlaps.
   * The frame and the drawer hear of it only after that, through tap, so the caller has to
   * subscribe for them to be updated.
   */
  highlight(passage: ChosenPassage): Observable<SavedAnnotation> {
    return this.rowActions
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
      .pipe(
        tap(saved => {
          // The spread sends both the new annotation and the overlapped ones that are really gone,
          // so the frame can leave the marks of failed deletions in place.
          postToFrame(passage.contentFrame, { key: 'MARLUNE_TRIGGER_HIGHLIGHT', ...saved });
          this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
        }),
      );
  }

  /**
   * Goes straight to create, without a question and without touching overlapped annotations, since
   * a bookmark replaces nothing.
   */
  bookmark(passage: ChosenPassage): Observable<LearningContentAnnotationDTO> {
    return this.rowActions
      .run({
        once: `bookmark ${passage.annotation.position}`,
        request: () => this.create(passage, { highlighted: false, bookmark: true }),
        success: 'bookmark_added',
      })
      .pipe(
        tap(annotation => {
          postToFrame(passage.contentFrame, { key: 'MARLUNE_ANNOTATION_TRIGGER_BOOKMARK', annotation });
          this.bus.emit({ type: 'REFRESH_BOOKMARK_SIDENAV_CONTENT' });
        }),
      );
  }

  /** Answers what the dialog has saved. */
  async openNoteDialog(data: ChosenPassage): Promise<SavedAnnotation | undefined> {
    const saved = await this.dialogs.open(loadNoteDialog, { data });
    // A dialog that was dismissed gives no result; then there is nothing to remember and no drawer
    // to refresh.
    if (saved) {
      this.stored.remember(data.learningContentId, saved.annotation);
      this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
    }
    return saved;
  }

  /** Opens a clicked note as the server has it now: it may have been changed elsewhere, or deleted. */
  showNote(passage: ChosenPassage & Pick<SavedAnnotation, 'annotation'>): void {
    const { learningContentId, contentFrame, annotation: clicked } = passage;
    this.rowActions
      .run({
        once: 'show note',
        // A note that no longer exists arrives as undefined instead of as an error, which leads to
        // the clean-up below.
        request: () => ifGone(this.api.getAnnotationUsingGET(learningContentId, clicked.id), undefined),
      })
      .subscribe(note => {
        if (!note) {
          // The server has already lost the note, so only the local traces are removed, without
          // another delete request.
          this.erase(clicked, contentFrame);
          this.notices.warning('annotation_removed');
          return;
        }
        // A different comment means that the drawer may still list the old text, so it is
        // refreshed even if the dialog is then closed without saving.
        if (note.comment !== clicked.comment) {
          this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
        }
        // The frame may have left the page while the request ran; then no dialog opens. A null
        // frame gives undefined here, not false, so the dialog still opens.
        if (contentFrame?.isConnected !== false) {
          void this.openNoteDialog({
            ...passage,
            annotation: this.stored.remember(learningContentId, note),
          }).then(() => postToFrame(contentFrame, { key: 'MARLUNE_ANNOTATION_REMOVE_ACTIVE' }));
        }
      });
  }

  /** A highlight or, with a comment, a note. What it overlaps is deleted only once the new one is safe. */
  createInPlaceOfOverlapped(passage: ChosenPassage, comment?: string): Observable<SavedAnnotation> {
    // Each deletion answers with a list: the annotation if it is gone, or an empty one if the
    // request failed. Catching the failure inside keeps one bad deletion from failing the whole
    // forkJoin, and with it the new annotation. With A deleted and B failed, [[A], []] is
    // flattened to [A].
    const remove = (overlapped: LearningContentAnnotationDTO) =>
      this.remove(overlapped).pipe(
        map(() => [overlapped]),
        catchError((failure: unknown) => {
          this.notices.failure(failure);
          return of([]);
        }),
      );
    // The deletions start only when the creation has emitted, so a failed creation leaves the
    // overlapped ones untouched. With nothing overlapped, forkJoin completes without a value, and
    // defaultIfEmpty supplies the empty list that lets the result through.
    return this.create(passage, { comment, highlighted: true }).pipe(
      switchMap(annotation =>
        forkJoin(passage.existingAnnotation.map(remove)).pipe(
          defaultIfEmpty([]),
          map(removed => ({ annotation, existingAnnotation: removed.flat() })),
        ),
      ),
    );
  }

  /** Without a question: for highlights and bookmarks, which are set again in a moment. */
  delete(annotation: LearningContentAnnotationDTO, frame: HTMLIFrameElement | null): void {
    // The copies are erased only when the request has answered. Only a bookmark gets a success
    // message.
    this.rowActions
      .run({ ...this.deletionOf(annotation), success: annotation.bookmark ? 'bookmark_removed' : undefined })
      .subscribe(() => this.erase(annotation, frame));
  }

  /**
   * Uses the same request as delete, but asks first, because a note holds text that the learner
   * wrote.
   */
  openDeleteDialog(annotation: LearningContentAnnotationDTO, frame: HTMLIFrameElement | null): void {
    this.rowActions
      .run({
        ...this.deletionOf(annotation),
        confirmDeletion: { title: 'delete_note', message: 'delete_note_description' },
        success: 'annotation_removed',
      })
      .subscribe(() => this.erase(annotation, frame));
  }

  private create(
    passage: ChosenPassage,
    kind: Partial<AnnotationDraft>,
  ): Observable<LearningContentAnnotationDTO> {
    const { learningContentId, annotation } = passage;
    // A highlight and a note at the same position share a name, because kind.bookmark is undefined
    // for both; a bookmark there has its own, ending in true.
    const name = [learningContentId, annotation.position, kind.bookmark].join(' ');
    // An attempt left over from a failed save is used again, so that CreateOnce can carry on from
    // it. A new one is built in an injection context, which a call from an event handler wouldn't
    // otherwise have.
    const creation =
      this.creations.get(name) ??
      runInInjectionContext(this.injector, () => this.creationOf(passage, !!kind.bookmark));
    this.creations.set(name, creation);
    // The entry is dropped only on success. After an error it stays in the map for the next try,
    // and after a success the same passage starts afresh.
    return creation.save({ ...annotation, learningContentId, ...kind }).pipe(
      tap(() => this.creations.delete(name)),
      map(created => this.stored.remember(learningContentId, created)),
    );
  }

  private creationOf(
    { learningContentId, moduleId, annotation: { position } }: ChosenPassage,
    isBookmark: boolean,
  ): Creation {
    // Notes and highlights are looked up together, matching the name that they share.
    const types: AnnotationType[] = isBookmark ? ['BOOKMARK'] : ['NOTE', 'HIGHLIGHT'];
    return new CreateOnce({
      send: record => this.api.createAnnotationUsingPOST(learningContentId, record, moduleId),
      // The list is fetched for the whole content, so it is narrowed to the exact position here.
      find: () =>
        this.api
          .getAnnotationsListUsingGET(learningContentId, '', types)
          .pipe(map(list => list.filter(one => one.position === position))),
      // Keeps what was sent except for the comment, which comes from the first record.
      toBody: ({ comment }, sent) => of({ ...sent, comment }),
      // The user id is read from the signal at the moment of the call, not when the attempt was
      // set up.
      origin: ({ modifiedAt }) => ({ by: this.userId(), at: modifiedAt }),
      // The id goes in last, so it wins over one that the record may carry.
      update: ({ id }, record) =>
        this.api.updateAnnotationUsingPOST(learningContentId, id, { ...record, id }),
    });
  }

  /**
   * Shared by both deletions, so the key is the same for one annotation whichever way it is
   * deleted.
   */
  private deletionOf(annotation: LearningContentAnnotationDTO) {
    return { once: `delete annotation ${annotation.id}`, request: () => this.remove(annotation) };
  }

  /**
   * An annotation that is already gone counts as deleted: the answer is null rather than an error.
   */
  private remove({ learningContentId, id }: LearningContentAnnotationDTO): Observable<unknown> {
    return ifGone(this.api.deleteAnnotationUsingDELETE(learningContentId, id), null);
  }

  /**
   * Run only after the server no longer has the annotation. The stored copy goes first, then the
   * frame and the matching drawer are told; bookmarks have their own message and their own drawer
   * event.
   */
  private erase(annotation: LearningContentAnnotationDTO, frame: HTMLIFrameElement | null): void {
    this.stored.forget(annotation);
    if (annotation.bookmark) {
      postToFrame(frame, { key: 'MARLUNE_ANNOTATION_DELETE_BOOKMARK', annotation });
      this.bus.emit({ type: 'REFRESH_BOOKMARK_SIDENAV_CONTENT' });
    } else {
      postToFrame(frame, { key: 'MARLUNE_TRIGGER_DELETE', annotation });
      this.bus.emit({ type: 'REFRESH_ANNOTATION_SIDENAV_CONTENT' });
    }
  }
}

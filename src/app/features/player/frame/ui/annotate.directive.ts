/*
 * Turns the messages of the content frame into a chosen passage, and the passage into a menu
 * beside the iframe. `handleMessage` fills or empties `chosen`, the menu's input reads it through
 * a binding, and the menu's outputs hand the passage to the annotation services. A saved answer or
 * a deletion then empties or trims `chosen` again. Messages about loading, failure, search and the
 * order of bookmarks go on to the event bus, the `failed` output and the services that hold that
 * state.
 */
import {
  DestroyRef,
  Directive,
  ElementRef,
  ViewContainerRef,
  effect,
  inject,
  input,
  inputBinding,
  linkedSignal,
  output,
  outputBinding,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ObservableInput, from } from 'rxjs';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { MessageToClient, readMessage } from '@app/core/content-frame/frame-protocol';
import { EventBusService } from '@app/core/events/event-bus.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import {
  AnnotationDraft,
  AnnotationsService,
  ChosenPassage,
  SavedAnnotation,
} from '../data/annotations.service';
import { postToFrame } from '../data/content-frame';
import { QuizExternalContentHtmlService } from '../data/quiz-external-content-html.service';
import { StoredAnnotationsService } from '../data/stored-annotations.service';
import { AnnotateOptionsComponent } from './annotate-options.component';

/** Hears what the content frame says, and offers the options for what the learner has chosen in it. */
@Directive({ selector: 'iframe[trelvaAnnotate]', host: { '(window:message)': 'handleMessage($event)' } })
export class AnnotateDirective {
  private readonly annotations = inject(AnnotationsService);
  private readonly bus = inject(EventBusService);
  private readonly frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  private readonly state = inject(QuizExternalContentHtmlService);
  private readonly stored = inject(StoredAnnotationsService);

  readonly contentId = input.required<number>();
  readonly moduleId = input<number>();
  readonly dismissOptionsComp = input(false);

  readonly failed = output();

  /** What the menu stands for. */
  private readonly chosen = linkedSignal<boolean, ChosenPassage | undefined>({
    source: this.dismissOptionsComp,
    // The source is only a trigger. A change of `dismissOptionsComp` in either direction forgets
    // the passage, so an old menu doesn't come back when the flag returns to false.
    computation: () => undefined,
  });

  constructor() {
    // Ties an output of the menu to an action that saves something. The passage is read at the
    // click, and a falsy answer, such as that of a note dialog closed without saving, leaves the
    // menu open.
    const on = (option: string, act: (passage: ChosenPassage) => ObservableInput<unknown>) =>
      outputBinding(option, () => {
        const passage = this.chosen();
        // `from` takes the promise of `addNote` as well as an observable. Without a passage the
        // empty list completes at once and no value arrives.
        from(passage ? act(passage) : []).subscribe(
          // By the time of the answer the menu may stand for another passage.
          saved => saved && this.chosen.update(now => (now === passage ? undefined : now)),
        );
      });
    // The view container belongs to the iframe, so the menu is inserted as its next sibling and is
    // destroyed along with it.
    inject(ViewContainerRef).createComponent(AnnotateOptionsComponent, {
      bindings: [
        inputBinding('learningContentAnnotation', () =>
          this.dismissOptionsComp() ? undefined : this.chosen()?.annotation,
        ),
        on('highlight', passage => this.annotations.highlight(passage)),
        on('addNote', passage => this.addNote(passage)),
        on('bookmark', passage => this.annotations.bookmark(passage)),
        outputBinding('delete', () =>
          this.annotations.delete(this.chosen()?.annotation as LearningContentAnnotationDTO, this.frame),
        ),
      ],
    });
    // `takeUntilDestroyed` without an argument needs an injection context, so this has to stay in
    // the constructor.
    this.stored.deleted$
      .pipe(takeUntilDestroyed())
      .subscribe(id => this.chosen.update(passage => passage && withoutAnnotation(passage, id)));
    // Calls `inject` and `effect`, which also work only while the constructor runs.
    this.offerToLoadAgain();
    inject(DestroyRef).onDestroy(() => this.stored.stop());
  }

  protected handleMessage(event: MessageEvent<unknown>): void {
    // The listener is on the window, where messages of other senders arrive too, hence the frame's
    // own window as second argument. An undefined result matches no case below.
    const message = readMessage<MessageToClient>(event, this.frame.contentWindow);
    switch (message?.key) {
      case 'MARLUNE_IFRAME_LOADED':
        // A passage chosen before belongs to the document that has just been replaced.
        this.chosen.set(undefined);
        return this.bus.emit({ type: 'IFRAME_IS_LOADED' });
      case 'MARLUNE_IFRAME_FAILED':
        return this.failed.emit();
      case 'MARLUNE_LOAD_ANNOTATION':
        return this.stored.play(this.contentId(), this.frame);
      case 'MARLUNE_TRIGGER_MENU': {
        const selection = { selectedText: message.selection, position: JSON.stringify(message.range) };
        // Bookmarks under the selection don't count as overlapped. If the marks lead to a
        // highlight with id 4 and a bookmark with id 9, only 4 goes into the passage.
        const overlapped = this.find(message.existingAnnotation).filter(({ bookmark }) => !bookmark);
        return this.chosen.set(this.passageOf(selection, overlapped));
      }
      case 'MARLUNE_HIGHLIGHT_MENU':
        // `find` works on lists, so the one mark is wrapped. An empty result opens nothing and
        // leaves the current choice alone.
        return this.find([message.annotation]).forEach(annotation => this.showOptions(annotation));
      case 'MARLUNE_DISMISS_MENU':
        return this.chosen.set(undefined);
      case 'MARLUNE_SEARCH_MARK_RESULTS': {
        const { currentNode, totalNode, matchesNode } = message.search;
        return this.state.setMatches(currentNode, totalNode, matchesNode);
      }
      case 'MARLUNE_ANNOTATION_SORT_BOOKMARKS':
        return this.state.setBookmarksOrder(this.find(message.bookmarkIds).map(({ id }) => id));
    }
  }

  private showOptions(annotation: LearningContentAnnotationDTO): void {
    // `passageOf` has already put in this annotation. Naming it again narrows the type from a
    // draft to a stored annotation.
    const passage = { ...this.passageOf(annotation), annotation };
    // An annotation with a comment is shown as a note instead, so the menu has to go; one without
    // gets the menu.
    this.chosen.set(annotation.comment ? undefined : passage);
    if (annotation.comment) {
      this.annotations.showNote(passage);
    }
  }

  private async addNote(passage: ChosenPassage): Promise<SavedAnnotation | undefined> {
    const saved = await this.annotations.openNoteDialog(passage);
    if (saved) {
      // The frame gets `annotation` and `existingAnnotation` next to the key. After a dialog
      // without a result it hears nothing.
      postToFrame(this.frame, { key: 'MARLUNE_TRIGGER_COMMENT', ...saved });
    }
    return saved;
  }

  private offerToLoadAgain(): void {
    const notices = inject(SnackBarNotificationService);
    effect(onCleanup => {
      if (this.stored.list.hasFailed()) {
        // Signals that the notification service may read must not become dependencies of this
        // effect, or a change in them would run it again and repeat the notice.
        const offer = untracked(() =>
          notices.addSnackBarNotification(
            { message: 'annotations_not_loaded', action: 'try_again' },
            'action',
          ),
        );
        offer.subscribe(({ dismissedByAction }) => dismissedByAction && this.stored.list.reload());
        // Runs when `hasFailed` changes and when the directive is destroyed, so the offer doesn't
        // outlive the failure it is about.
        onCleanup(() => notices.removeSnackBarNotification(offer));
      }
    });
  }

  private find(marks: unknown): LearningContentAnnotationDTO[] {
    return this.stored.find(this.contentId(), marks);
  }

  private passageOf(
    annotation: AnnotationDraft,
    existingAnnotation: LearningContentAnnotationDTO[] = [],
  ): ChosenPassage {
    // Both ids are read now and stay with the passage, even if the inputs change while a dialog is
    // open.
    const content = { learningContentId: this.contentId(), moduleId: this.moduleId() };
    return { ...content, contentFrame: this.frame, annotation, existingAnnotation };
  }
}

/** The menu stays open while the learner deletes in a drawer, and must offer nothing for what is gone. */
function withoutAnnotation(passage: ChosenPassage, id: number): ChosenPassage | undefined {
  // With overlapped ids 4 and 7, deleting 7 gives a copy that holds only 4, deleting 9 gives back
  // the passage itself, and deleting the passage's own annotation gives undefined.
  const existingAnnotation = passage.existingAnnotation.filter(overlapped => overlapped.id !== id);
  if (passage.annotation.id === id) {
    return undefined;
  }
  // The same object is returned when nothing was removed, so the signal sees no change and the
  // menu isn't updated for nothing.
  return existingAnnotation.length < passage.existingAnnotation.length
    ? { ...passage, existingAnnotation }
    : passage;
}

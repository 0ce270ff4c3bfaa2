import {
  Directive,
  ElementRef,
  ViewContainerRef,
  inject,
  input,
  inputBinding,
  linkedSignal,
  outputBinding,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { ExistingAnnotationRef, MessageToClient, readMessage } from '@app/core/content-frame/frame-protocol';
import { EventBusService } from '@app/core/events/event-bus.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { AnnotationDraft, AnnotationsService, ChosenPassage } from '../data/annotations.service';
import { postToFrame } from '../data/content-frame';
import { QuizExternalContentHtmlService } from '../data/quiz-external-content-html.service';
import { AnnotateOptionsComponent } from './annotate-options.component';

/** Hears what the content frame says, and offers the options for what the learner has chosen in it. */
@Directive({ selector: 'iframe[trelvaAnnotate]', host: { '(window:message)': 'handleMessage($event)' } })
export class AnnotateDirective {
  private readonly annotations = inject(AnnotationsService);
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly bus = inject(EventBusService);
  private readonly frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  private readonly rowActions = inject(RowActionService);
  private readonly state = inject(QuizExternalContentHtmlService);

  readonly contentId = input.required<number>();
  readonly moduleId = input<number>();
  readonly dismissOptionsComp = input(false);

  /** What the menu stands for. */
  private readonly chosen = linkedSignal<boolean, ChosenPassage | undefined>({
    source: this.dismissOptionsComp,
    computation: () => undefined,
  });

  constructor() {
    const on = (option: string, act: (passage: ChosenPassage, done: () => void) => unknown) =>
      outputBinding(option, () => {
        const passage = this.chosen();
        // By the time of the answer the menu may stand for another passage.
        return passage && act(passage, () => this.chosen.update(now => (now === passage ? undefined : now)));
      });
    inject(ViewContainerRef).createComponent(AnnotateOptionsComponent, {
      bindings: [
        inputBinding('learningContentAnnotation', () =>
          this.dismissOptionsComp() ? undefined : this.chosen()?.annotation,
        ),
        on('highlight', (passage, done) => this.annotations.highlight(passage, done)),
        on('addNote', (passage, done) => this.addNote(passage, done)),
        on('bookmark', (passage, done) => this.annotations.bookmark(passage, done)),
        on('delete', ({ annotation }) =>
          this.annotations.delete(annotation as LearningContentAnnotationDTO, this.frame),
        ),
      ],
    });
    this.annotations.deleted$
      .pipe(takeUntilDestroyed())
      .subscribe(id => this.chosen.update(passage => passage && withoutAnnotation(passage, id)));
  }

  protected handleMessage(event: MessageEvent<unknown>): void {
    const message = readMessage<MessageToClient>(event, this.frame.contentWindow);
    switch (message?.key) {
      case 'MARLUNE_IFRAME_LOADED':
        this.chosen.set(undefined);
        return this.bus.emit({ type: 'IFRAME_IS_LOADED' });
      case 'MARLUNE_LOAD_ANNOTATION':
        return this.loadAnnotations();
      case 'MARLUNE_TRIGGER_MENU': {
        const selection = { selectedText: message.selection, position: JSON.stringify(message.range) };
        return this.chosen.set(this.passageOf(selection, message.existingAnnotation));
      }
      case 'MARLUNE_HIGHLIGHT_MENU':
        return message.annotation.comment
          ? this.showNote(message.annotation)
          : this.chosen.set(this.passageOf(message.annotation));
      case 'MARLUNE_DISMISS_MENU':
        return this.chosen.set(undefined);
      case 'MARLUNE_SEARCH_MARK_RESULTS': {
        const { currentNode, totalNode, matchesNode } = message.search;
        return this.state.setMatches(currentNode, totalNode, matchesNode);
      }
      case 'MARLUNE_ANNOTATION_SORT_BOOKMARKS':
        return this.state.setBookmarksOrder(message.bookmarkIds);
    }
  }

  private loadAnnotations(): void {
    this.rowActions
      .run({
        request: () =>
          this.api.getAnnotationsListUsingGET(this.contentId(), '', ['NOTE', 'HIGHLIGHT', 'BOOKMARK']),
      })
      .subscribe(list => {
        if (list.length) {
          const annotations = [...list.filter(one => one.bookmark), ...list.filter(one => !one.bookmark)];
          postToFrame(this.frame, { key: 'MARLUNE_ANNOTATION_LOADED', annotations });
        }
      });
  }

  private async addNote(passage: ChosenPassage, done: () => void): Promise<void> {
    const saved = await this.annotations.openNoteDialog(passage);
    if (saved) {
      postToFrame(this.frame, { key: 'MARLUNE_TRIGGER_COMMENT', ...saved });
      done();
    }
  }

  /** The frame's copy of the note may be older than the notebook's. */
  private showNote({ id }: LearningContentAnnotationDTO): void {
    this.chosen.set(undefined);
    this.rowActions
      .run({ once: 'show note', request: () => this.api.getAnnotationUsingGET(this.contentId(), id) })
      .subscribe(note => {
        if (this.frame.isConnected) {
          void this.annotations
            .openNoteDialog(this.passageOf(note))
            .then(() => postToFrame(this.frame, { key: 'MARLUNE_ANNOTATION_REMOVE_ACTIVE' }));
        }
      });
  }

  private passageOf(
    annotation: AnnotationDraft,
    existingAnnotation: ExistingAnnotationRef[] = [],
  ): ChosenPassage {
    const content = { learningContentId: this.contentId(), moduleId: this.moduleId() };
    return { ...content, contentFrame: this.frame, annotation, existingAnnotation };
  }
}

/** The menu stays open while the learner deletes in a drawer, and must offer nothing for what is gone. */
function withoutAnnotation(passage: ChosenPassage, id: number): ChosenPassage | undefined {
  const existingAnnotation = passage.existingAnnotation.filter(overlapped => Number(overlapped.id) !== id);
  if (passage.annotation.id === id) {
    return undefined;
  }
  return existingAnnotation.length < passage.existingAnnotation.length
    ? { ...passage, existingAnnotation }
    : passage;
}

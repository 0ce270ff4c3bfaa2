import { Injectable, inject, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { LearningContentAnnotationsApiService } from '@app/api/learning-content-annotations/learning-content-annotations-api.service';
import { LearningContentAnnotationDTO } from '@app/api/model/learning-content-annotation-dto';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { postToFrame } from './content-frame';
import { QuizExternalContentHtmlService } from './quiz-external-content-html.service';

interface Playing {
  contentId: number;
  frame: HTMLIFrameElement;
}

/**
 * The annotations as the server has told them. A content's scripts can speak in the name of its frame, so
 * whatever comes from there only names them: by ids that are looked up here.
 */
@Injectable({ providedIn: 'root' })
export class StoredAnnotationsService {
  private readonly api = inject(LearningContentAnnotationsApiService);
  private readonly state = inject(QuizExternalContentHtmlService);

  private readonly records = new Map<number, LearningContentAnnotationDTO>();
  private readonly playing = signal<Playing | undefined>(undefined);
  private readonly deletions = new Subject<number>();
  /** The id of each annotation that is gone, wherever the learner has deleted it. */
  readonly deleted$ = this.deletions.asObservable();

  /** Those of the content that is playing. What waits for them can try again. */
  readonly list = new LoadedRecord({
    query: this.playing,
    load: ({ contentId }) =>
      this.api.getAnnotationsListUsingGET(contentId, '', ['NOTE', 'HIGHLIGHT', 'BOOKMARK']),
    loaded: list => this.show(list),
  });

  /** Draws them in a frame that has just loaded. */
  play(contentId: number, frame: HTMLIFrameElement): void {
    this.playing.set({ contentId, frame });
  }

  stop(): void {
    this.playing.set(undefined);
  }

  remember(contentId: number, annotation: LearningContentAnnotationDTO): LearningContentAnnotationDTO {
    const record = { ...annotation, learningContentId: contentId };
    this.records.set(record.id, record);
    return record;
  }

  forget({ id, bookmark }: LearningContentAnnotationDTO): void {
    this.records.delete(id);
    this.deletions.next(id);
    if (bookmark) {
      this.state.forgetBookmark(id);
    }
  }

  /** Those of a content that the frame names, each once: by an id, or by a mark that has one. */
  find(contentId: number, marks: unknown): LearningContentAnnotationDTO[] {
    const ids = (Array.isArray(marks) ? marks : []).map((mark: { id?: unknown } | null) =>
      Number(mark?.id ?? mark),
    );
    return [...new Set(ids)].flatMap(id => {
      const record = this.records.get(id);
      return record?.learningContentId === contentId ? record : [];
    });
  }

  private show(list: LearningContentAnnotationDTO[]): void {
    const { contentId, frame } = this.playing() ?? {};
    if (contentId !== undefined && list.length) {
      const records = list.map(one => this.remember(contentId, one));
      const annotations = [...records.filter(one => one.bookmark), ...records.filter(one => !one.bookmark)];
      postToFrame(frame, { key: 'MARLUNE_ANNOTATION_LOADED', annotations });
    }
  }
}

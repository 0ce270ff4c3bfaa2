/*
 * Loads one level and shows the learner's answers in it, or a line saying that it hasn't been
 * played yet. The level id starts the load, which asks one of two server sources through find and
 * turns the found level into a view for the template.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { LotDetailsDTO } from '@app/api/model/lot-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { TakeFocusDirective } from '../ui/take-focus.directive';
import { LevelAnswerComponent } from './level-answer.component';
import { buildPlayedLevelView } from './played-level-view';
import { map } from 'rxjs';

/** What the learner answered in one level. */
@Component({
  selector: 'trelva-quiz-level-played',
  imports: [LevelAnswerComponent, RecordStateComponent, TakeFocusDirective, TranslatePipe],
  template: `
    <trelva-record-state [record]="played" />
    @if (played.value()?.level; as level) {
      <h2 trelvaTakeFocus>{{ level.title }}</h2>
      @for (item of level.items; track item.itemId) {
        <trelva-level-answer [item]="item" />
      }
    } @else if (played.value()) {
      <p class="details">{{ 'level_not_played_yet' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
    }

    :host(:has(trelva-level-answer)) {
      padding-block-end: 0;
    }

    h2 {
      margin-block-end: 16px;
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizLevelPlayedComponent {
  private readonly api = inject(QuizLogicApiService);

  readonly appId = input.required<number>();
  readonly levelId = input.required<number>();
  /** From the level's own details, not from the content's last attempt. */
  readonly isQuizDetails = input(false);
  /**
   * Used when the level is looked up in the last attempt; a request for the level's own details
   * does without it.
   */
  readonly moduleId = input<number>();

  protected readonly played = new LoadedRecord({
    query: this.levelId,
    // The level is wrapped in an object so that the template can tell two cases apart: no value
    // means that nothing is loaded, while a value whose level is undefined means that the level
    // has no response yet.
    load: levelId =>
      // A level that wasn't played would give its right answers away.
      this.find(levelId).pipe(map(level => ({ level: level?.responseLot && buildPlayedLevelView(level) }))),
  });

  /**
   * The level's own details are fetched by its id. Otherwise the whole content's play details are
   * fetched and searched for that id, which gives undefined when there is no last attempt or the
   * level isn't part of it.
   */
  private find(levelId: number): Observable<LotDetailsDTO | undefined> {
    return this.isQuizDetails()
      ? this.api.getLotDetailsUsingGET(this.appId(), levelId)
      : this.api
          .getQuizPlayDetailsUsingGET(this.appId(), this.moduleId())
          .pipe(map(quiz => quiz.lastAttemptLevels?.find(({ lot }) => lot.lotId === levelId)));
  }
}

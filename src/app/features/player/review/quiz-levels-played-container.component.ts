/*
 * Loads a played content together with the details of its levels, and remembers which level is
 * open. The play details come first, because they name the level ids for the second round of
 * requests. The level list and the selected id are derived from that one record and from the
 * position, so moving the position is all it takes to open another level or go back to the list.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defaultIfEmpty, forkJoin, switchMap } from 'rxjs';
import { LotDetailsDTO } from '@app/api/model/lot-details-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { RecordStateComponent } from '@app/shared/lists/loaded-record/record-state.component';
import { ReadMoreComponent } from '@app/shared/text/read-more/read-more.component';
import { Direction, QuizNavigationButtonsComponent } from '../ui/quiz-navigation-buttons.component';
import { QuizTitleDetailInfoComponent } from '../ui/quiz-title-detail-info.component';
import { TakeFocusDirective } from '../ui/take-focus.directive';
import { BackLinkComponent } from '@app/shared/layout/back-link.component';
import { QuizLevelPlayedCardComponent } from './quiz-level-played-card.component';
import { QuizLevelPlayedComponent } from './quiz-level-played.component';
import { map } from 'rxjs';

/** The levels of a played content with their points, and the answers of one level at a time. */
@Component({
  selector: 'trelva-quiz-levels-played-container',
  imports: [
    BackLinkComponent,
    QuizLevelPlayedCardComponent,
    QuizLevelPlayedComponent,
    QuizNavigationButtonsComponent,
    QuizTitleDetailInfoComponent,
    ReadMoreComponent,
    RecordStateComponent,
    TakeFocusDirective,
    TranslatePipe,
  ],
  templateUrl: './quiz-levels-played-container.component.html',
  styleUrl: './quiz-levels-played-container.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizLevelsPlayedContainerComponent {
  private readonly api = inject(QuizLogicApiService);

  readonly appId = input.required<number>();
  readonly isBackEnabled = input(false, { transform: booleanAttribute });
  /** A level's answers come from its own details, not from the content's last attempt. */
  readonly isQuizDetails = input(false, { transform: booleanAttribute });
  readonly moduleId = input<number>();

  readonly goBack = output();

  protected readonly played = new LoadedRecord({
    query: this.appId,
    // forkJoin waits for the details of all levels and keeps the order of the ids, but a single
    // failed request fails the whole load. For an empty id list it completes without a value, so
    // defaultIfEmpty supplies an empty array; without it the quiz itself would never arrive.
    load: appId =>
      this.api.getQuizPlayDetailsUsingGET(appId, this.moduleId()).pipe(
        switchMap(quiz =>
          forkJoin(quiz.app.lotListIds.map(lotId => this.api.getLotDetailsUsingGET(appId, lotId))).pipe(
            defaultIfEmpty([]),
            map(levels => ({ quiz, levels })),
          ),
        ),
      ),
  });
  protected readonly levels = computed<LotDetailsDTO[]>(() => this.played.value()?.levels ?? []);
  /** The place of the level whose answers show; -1 while the list does. */
  protected readonly position = signal(-1);
  /**
   * With levels 21 and 22, position 1 gives 22. At -1, or before the levels are loaded, the lookup
   * finds nothing and the result is undefined.
   */
  protected readonly selectedLevelId = computed(() => this.levels()[this.position()]?.lot.lotId);

  /**
   * A step back from position 0 gives -1 and so returns to the list. The upper end isn't checked
   * here, so the caller must not ask for a step past the last level.
   */
  protected toggleLevel(direction: Direction): void {
    this.position.update(position => position + (direction === 'next' ? 1 : -1));
  }
}

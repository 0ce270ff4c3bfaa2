/*
 * Lets a manager search quizzes and hands the pick on as a quiz id or as a category id, depending
 * on the tab. Both tabs run the same search; the tab's type is stamped on each result, and
 * choose() branches on it later. A choice goes to the signal that feeds the menu's label, then to
 * the settings, and last to the outputs. Clearing takes the same path without an option.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  signal,
  booleanAttribute,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { FilterMenuComponent } from '../filters/filter-menu/filter-menu.component';
import { FilterOption, FilterSearch } from '../filters/filter-menu/filter-option';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { AppConfig } from '@app/core/util/app-config';
import { Settings } from '@app/core/session/settings/settings.service';
import { ReportFilterComponent } from '../filters/report-filter.component';

/** They are the keys of the tabs' names, too. */
type Tab = 'quiz' | 'quiz_category';
/**
 * `id` and `name` are the quiz's on both tabs; the category is known by its number alone.
 */
type Option = FilterOption<Tab> & { categoryId?: number };

/** Narrows a report to one quiz, or to its category. It always begins with all quizzes. */
@Component({
  selector: 'trelva-quiz-filter',
  imports: [FilterMenuComponent, ReportFilterComponent, TranslatePipe],
  template: `
    <trelva-report-filter label="Quiz: [_Quiz:_ All/a quiz]">
      <trelva-filter-menu
        clearsSearchOnSwitch
        resetText="Turn off filtering"
        [label]="'quiz' | translate"
        [choice]="chosen()?.name ?? ('All [All quizes selected]' | translate)"
        [filterTypes]="hideQuizCategoryTab() ? ['quiz'] : ['quiz', 'quiz_category']"
        [defaultType]="chosen()?.type"
        [placeholder]="placeholder"
        [search]="search"
        [searchDelay]="searchDelay"
        (chosen)="choose($event)"
        (cleared)="choose()"
      />
    </trelva-report-filter>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizFilterComponent {
  private readonly api = inject(ReportingApiService).named;
  private readonly settings = inject(Settings);

  readonly hideQuizCategoryTab = input(false, { transform: booleanAttribute });

  readonly quizChosen = output<number>();
  /**
   * Undefined when the picked quiz came without a category.
   */
  readonly quizCategoryChosen = output<number | undefined>();
  readonly resetFilter = output();

  protected readonly chosen = signal<Option | undefined>(undefined);
  protected readonly searchDelay = AppConfig.debounceInMs;
  protected readonly placeholder: Record<Tab, TextKey> = {
    quiz: 'Filter by quiz',
    quiz_category: 'filter_by_quiz_category',
  };

  constructor() {
    // Overwrites a choice that an earlier instance left in the settings, so that they agree with
    // the empty signal.
    this.remember();
  }

  protected readonly search: FilterSearch<Tab, Option> = async (type, titleFilter, page) => {
    const quizzes = await this.api.searchSimpleUsingGET({
      status: ['PLAY', 'CANCELLED'],
      order: 'desc',
      titleFilter,
      page,
      pageSize: AppConfig.pageSize,
    });
    // The request is the same for either tab, so `type` has to be added here for choose() to tell
    // them apart.
    return quizzes.map(({ id, title, categoryId }) => ({ type, id, name: title, categoryId }));
  };

  /**
   * Outputs emit synchronously, so listeners already find the new choice in the settings. Quiz 9
   * of category 2 emits 9 from the first tab and 2 from the second.
   */
  protected choose(option?: Option): void {
    this.chosen.set(option);
    this.remember(option);
    if (!option) {
      this.resetFilter.emit();
    } else if (option.type === 'quiz') {
      this.quizChosen.emit(option.id);
    } else {
      this.quizCategoryChosen.emit(option.categoryId);
    }
  }

  private remember(option?: Option): void {
    // The settings spell the category type differently from the tab. No option is stored as type
    // quiz with a null value.
    this.settings.put('filters.quizOrQuizCategory', {
      type: option?.type === 'quiz_category' ? 'quizCategory' : 'quiz',
      value: option ? { id: option.id, title: option.name, categoryId: option.categoryId } : null,
    });
  }
}

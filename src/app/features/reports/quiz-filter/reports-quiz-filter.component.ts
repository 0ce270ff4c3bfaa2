/*
 * Offers courses, modules and contents in one menu and emits the picked entry in a common form.
 * The menu calls search() with the current type, which selects the API method; toOption() then
 * evens out the different entries. choose() keeps a label for the trigger and emits the choice,
 * and reset() undoes the label and tells the parent.
 */
import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, map } from 'rxjs';
import { LearningApiService } from '@app/api/learning/learning-api.service';
import { TextKey } from '@app/core/language/text-key';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { FilterMenuComponent } from '../filters/filter-menu/filter-menu.component';
import { FilterOption, FilterSearch } from '../filters/filter-menu/filter-option';
import { ReportFilterComponent } from '../filters/report-filter.component';
import { ContentChoice, ContentFilterType } from './content-choice';

/**
 * An option carries the whole choice, so picking one needs no second request.
 */
type Option = FilterOption<ContentFilterType> & ContentChoice;
/** Courses and modules have an id and a code, contents an app id and an external one. */
interface Entry {
  id?: number;
  appId?: number;
  title: string;
  code?: string;
  externalId?: string;
}

/**
 * `as const` keeps the names as literal types, so that indexing the API with them is checked by
 * the compiler.
 */
const SEARCHES = {
  course: 'searchManagementLearningCourseUsingGET',
  module: 'searchManagementLearningModulesUsingGET',
  content: 'searchSimpleLearningContentsUsingGET',
} as const;

/** Narrows a report to a course, a module or a content. */
@Component({
  selector: 'trelva-reports-quiz-filter',
  imports: [FilterMenuComponent, ReportFilterComponent, TranslatePipe],
  template: `
    <trelva-report-filter label="filter_by_content">
      <trelva-filter-menu
        [label]="'content' | translate"
        [choice]="currentFilterLabel() ?? ('All' | translate)"
        [filterTypes]="filterTypes"
        [placeholder]="placeholder"
        [search]="search"
        (chosen)="choose($event)"
        (cleared)="reset()"
      />
    </trelva-report-filter>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsQuizFilterComponent {
  private readonly api = inject(LearningApiService).named;

  readonly itemSelected = output<ContentChoice>();
  readonly resetFilter = output();

  /**
   * Undefined makes the template fall back to the translated "All".
   */
  protected readonly currentFilterLabel = signal<string | undefined>(undefined);
  protected readonly filterTypes: ContentFilterType[] = ['course', 'module', 'content'];
  protected readonly placeholder: Record<ContentFilterType, TextKey> = {
    course: 'search_and_select_a_course',
    module: 'search_and_select_a_module',
    content: 'search_and_select_a_content',
  };

  protected readonly search: FilterSearch<ContentFilterType, Option> = (type, filter, page) => {
    const found: Observable<Entry[]> = this.api[SEARCHES[type]]({
      filter,
      page,
      pageSize: APP_CONSTANTS.pageSize,
    });
    return found.pipe(map(entries => entries.map(entry => toOption(type, entry))));
  };

  protected choose({ id, code, title, type }: Option): void {
    this.currentFilterLabel.set(code ? `${code} - ${title}` : title);
    // Picks the fields by hand, so the menu's own `name` does not reach the parent.
    this.itemSelected.emit({ id, code, title, type });
  }

  protected reset(): void {
    this.currentFilterLabel.set(undefined);
    this.resetFilter.emit();
  }
}

/**
 * A content with appId 3, externalId Q3 and title Foam gets id 3, code Q3 and the name "Q3 –
 * Foam".
 */
function toOption(type: ContentFilterType, entry: Entry): Option {
  const { title, code, externalId } = entry;
  // `??` passes over a null id as well as a missing one. The code is the first that is not empty,
  // and filter() keeps empty parts from leaving a stray dash in the name.
  return {
    type,
    id: entry.id ?? entry.appId ?? 0,
    code: [code, externalId].find(Boolean),
    title,
    name: [code, externalId, title].filter(Boolean).join('\u00a0–\u00a0'),
  };
}

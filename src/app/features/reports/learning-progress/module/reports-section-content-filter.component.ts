import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FilterMenuComponent } from '../../filters/filter-menu/filter-menu.component';
import { FilterSearch } from '../../filters/filter-menu/filter-option';
import { ModulePart, SectionContentFilter } from './section-content-filter';

/** Chooses one section or one content of a module. */
@Component({
  selector: 'trelva-reports-section-content-filter',
  imports: [FilterMenuComponent, TranslatePipe],
  template: `
    @if (part(); as part) {
      <trelva-filter-menu
        [label]="'section_content_display' | translate"
        [choice]="part.type === 'ALL' ? (part.name | translate) : part.name"
        [filterTypes]="filterTypes()"
        [placeholder]="placeholder"
        [search]="getModuleSectionOrContentList"
        (chosen)="parentForm().setValue($event)"
        (cleared)="parentForm().reset()"
      />
    }
  `,
  styles: ':host { display: block; min-width: 0; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsSectionContentFilterComponent {
  private readonly reporting = inject(ReportingApiService).named;

  readonly moduleId = input.required<number>();
  readonly filterTypes = input.required<readonly ModulePart[]>();
  readonly parentForm = input.required<FormControl<SectionContentFilter>>();

  protected readonly part = controlSignal(this.parentForm, ({ value }) => value);
  protected readonly placeholder = {
    SECTION: 'search_and_select_a_section',
    CONTENT: 'search_and_select_a_content',
  };

  protected readonly getModuleSectionOrContentList: FilterSearch<ModulePart> = (type, filter, page) => {
    const query = { moduleId: this.moduleId(), filter, page, pageSize: APP_CONSTANTS.pageSize };
    const found =
      type === 'SECTION'
        ? this.reporting.getSectionsByModuleForLearningProgressUsingGET(query)
        : this.reporting.getLearningContentByModuleUsingGET(query);
    return found.pipe(map(items => items.map(({ id, title }) => ({ type, id, name: title }))));
  };
}

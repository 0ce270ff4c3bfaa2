import { Injectable, inject, linkedSignal } from '@angular/core';
import { tap } from 'rxjs';
import { ModuleProgressDetailsDTO } from '@app/api/model/module-progress-details-dto';
import { ReportingApiService } from '@app/api/reporting/reporting-api.service';
import { currentValue } from '../../details/current-value';
import { DetailReport, ReportScope } from '../../details/detail-report';
import { createPercentageFilter } from '../../filters/percentage-filter';
import { ModuleLevelReportingExportDialogComponent } from './module-level-reporting-export-dialog.component';
import { ModulePart, PartQuery, createSectionContentFilter, toPartQuery } from './section-content-filter';

type ModuleQuery = ReportScope & PartQuery & { moduleId: number };

@Injectable()
export class ModuleReport extends DetailReport<ModuleProgressDetailsDTO, ModuleQuery> {
  private readonly reporting = inject(ReportingApiService).named;

  /** It narrows the table of users only, and outlasts it. */
  readonly userProgress = createPercentageFilter();
  readonly sectionContentFilter = createSectionContentFilter();
  readonly part = currentValue(this.sectionContentFilter);
  /** What the module is made of. */
  readonly partTypes = linkedSignal<number, ModulePart[]>({
    source: this.id,
    computation: () => ['SECTION', 'CONTENT'],
  });

  constructor() {
    super('MODULE');
  }

  query(): ModuleQuery {
    return { moduleId: this.id(), ...this.scope(), ...toPartQuery(this.part()) };
  }

  openExportDialog(): void {
    this.export.open(ModuleLevelReportingExportDialogComponent, {
      ...this.exportData(),
      partTypes: this.partTypes(),
      userProgress: this.userProgress.getRawValue(),
      sectionContentFilter: this.part(),
    });
  }

  protected load(query: ModuleQuery) {
    return this.reporting.getLearningProgressModuleDetailsUsingGET(query).pipe(
      tap(({ learningContentProgress }) => {
        // Contents outside of sections, although none was chosen: the module has no sections.
        if (learningContentProgress?.length && query.learningContentId === undefined) {
          this.partTypes.set(['CONTENT']);
        }
      }),
    );
  }

  protected titleOf({ moduleTitle }: ModuleProgressDetailsDTO): string {
    return moduleTitle;
  }
}

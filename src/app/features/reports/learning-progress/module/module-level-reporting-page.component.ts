/*
 * Shows the progress in a module and shapes the loaded figures for the template. The ModuleReport
 * provided here is injected by the users' table too, so both work on the same audience and part.
 * Two computed signals derive from it: one picks out the content the report is narrowed to, the
 * other makes the list of panels.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { RatePipe } from '../../percent';
import { DetailPageComponent } from '../../details/detail-page.component';
import { ReportCardComponent } from '../../details/report-card.component';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { RateBarComponent } from '../../tables/rate-views';
import { ContentLabelPipe } from './content-label.pipe';
import { LearningSectionProgressComponent, SectionPanel } from './learning-section-progress.component';
import { LearningUserProgressComponent } from './learning-user-progress.component';
import { ModuleReport } from './module-report';
import { ReportsSectionContentFilterComponent } from './reports-section-content-filter.component';

/** How far the learners of one module have got: in all of it, in a section or in a content. */
@Component({
  selector: 'trelva-module-level-reporting-page',
  imports: [
    ContentLabelPipe,
    DetailPageComponent,
    InfoPanelComponent,
    LearningSectionProgressComponent,
    LearningUserProgressComponent,
    MatButton,
    RateBarComponent,
    RatePipe,
    ReportCardComponent,
    ReportMetricCardComponent,
    ReportsSectionContentFilterComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  providers: [ModuleReport],
  templateUrl: './module-level-reporting-page.component.html',
  styleUrl: './module-level-reporting-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleLevelReportingPageComponent {
  protected readonly report = inject(ModuleReport);

  /**
   * The first content is the chosen one only if the part is a content; otherwise it would be just
   * the first of a list. Without figures or contents the result is undefined.
   */
  protected readonly chosenContent = computed(() =>
    this.report.part().type === 'CONTENT'
      ? this.report.figures.value()?.learningContentProgress?.[0]
      : undefined,
  );
  /**
   * Two contents in learningContentProgress and one section give two panels: all_content with both
   * contents, then the section. Without such contents, or with one chosen, the sections stand
   * alone.
   */
  protected readonly sections = computed((): SectionPanel[] => {
    // Before the figures are there, the empty object brings in the defaults, and the result is an
    // empty list. Defaults replace undefined, not null.
    const {
      moduleCompletionRate: sectionCompletionRate = 0,
      learningContentProgress = [],
      learningSectionProgress = [],
    } = this.report.figures.value() ?? {};
    // This panel takes the module's own rate under the name the panels expect, and has no
    // sectionId.
    const allContent = { sectionTitle: 'all_content', sectionCompletionRate, learningContentProgress };
    return learningContentProgress.length && !this.chosenContent()
      ? [allContent, ...learningSectionProgress]
      : learningSectionProgress;
  });
}

/*
 * Puts together what the overview tab shows from two pieces of route data, the module's details
 * and its performance. The timeline and the length in weeks are derived from the details, so they
 * follow when the route's module changes. Choosing a timeline entry leads away from the tab: to a
 * section on the content tab or to an event's own address.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { LearningModuleDTO } from '@app/api/model/learning-module-dto';
import { LearnersRouteHistoryService } from '@app/core/learning/learners-route-history.service';
import { objectAddress } from '@app/core/util/object-address';
import { ProgressSpinnerComponent } from '@app/shared/feedback/progress-spinner.component';
import { nearestRouteData } from '@app/shared/layout/route-data';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslateMsgfmtDirective } from '@app/shared/text/translate-msgfmt/translate-msgfmt.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { BehindScheduleComponent } from '../../ui/behind-schedule.component';
import { PlayNextLinkComponent } from '../../ui/play-next-link.component';
import { ModulePerformance } from '../data/performance';
import { TimelineItem, toTimelineItems, weeksBetween } from '../data/schedule';
import { ModulePerformanceComponent } from '../ui/module-performance.component';
import { TimelineComponent } from '../ui/timeline.component';

/** Where the learner stands in a module, and what happens when. */
@Component({
  selector: 'trelva-module-overview',
  imports: [
    AsyncPipe,
    BehindScheduleComponent,
    ModulePerformanceComponent,
    NgxDatePipe,
    PlayNextLinkComponent,
    ProgressSpinnerComponent,
    TimelineComponent,
    TranslateMsgfmtDirective,
    TranslatePipe,
  ],
  templateUrl: './module-overview.component.html',
  styleUrl: './module-overview.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleOverviewComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly history = inject(LearnersRouteHistoryService);

  protected readonly module = nearestRouteData<LearningModuleDTO>('details');
  /**
   * Loaded before the tab appears; if that fails, the router stays on the tab it was on.
   */
  protected readonly performance = nearestRouteData<ModulePerformance>('performance');
  protected readonly timeline = computed(() => toTimelineItems(this.module().timeline));
  protected readonly validPeriodInWeeks = computed(() => {
    const { startDate, endDate } = this.module();
    // Undefined when either date is missing. An end eight full days after the start gives 2 weeks.
    return startDate && endDate ? weeksBetween(startDate, endDate) : undefined;
  });

  protected open({ sectionId, eventId }: TimelineItem): void {
    // The section wins when an entry has both ids. The content page reads sectionId from the
    // address and opens that section first. The promise is dropped with void, as nothing here
    // waits for the navigation.
    void (sectionId
      ? this.history.replaceUrl('../content', { relativeTo: this.route, queryParams: { sectionId } })
      : this.router.navigateByUrl(objectAddress('event', eventId)));
  }
}

/*
 * Shows the report on one content, with the state and requests in ContentReport and the markup in
 * the template. The component provides ContentReport itself, so the report lives and ends with the
 * page and is shared by the children below it. By default the router keeps the component when just
 * `contentId` changes, and then the same report instance goes on with it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StatusTagComponent } from '@app/features/learning-admin';
import { RatePipe } from '../../percent';
import { TitleCasePipe } from '@app/shared/text/pipes/title-case.pipe';
import { DetailPageComponent } from '../../details/detail-page.component';
import { ReportMetricCardComponent } from '../../filters/report-metric-card.component';
import { ContentReport } from '../data/content-report';
import { CONTENT_TYPE_LABELS } from '../data/content-type-labels';
import { PerformanceCardComponent } from '../ui/performance-card.component';

/** How the learners of one content did. */
@Component({
  selector: 'trelva-content-performance-details-page',
  imports: [
    DetailPageComponent,
    PerformanceCardComponent,
    RatePipe,
    ReportMetricCardComponent,
    StatusTagComponent,
    TitleCasePipe,
    TranslatePipe,
  ],
  providers: [ContentReport],
  templateUrl: './content-performance-details-page.component.html',
  styles: `
    .facts {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px;
    }

    trelva-status-tag {
      margin-inline-start: auto;
    }

    .rates {
      display: grid;
      grid-auto-columns: 1fr;
      grid-auto-flow: column;
      gap: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentPerformanceDetailsPageComponent {
  protected readonly report = inject(ContentReport);
  /**
   * The map is partial: a type without an entry gives undefined, so the template cannot count on a
   * label.
   */
  protected readonly typeLabels = CONTENT_TYPE_LABELS;
}

/*
 * Draws how much was written, liked and played over time, with one line for each ticked category.
 * The ticked categories are themselves the lines of the `OverTimeReport`: their keys go out as
 * `metrics` with the range and the audience, for the figures and for the export alike. `look`
 * holds the texts and the kind of value axis for the shared page around them.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { liveText } from '@app/shared/text/live-text';
import { Line, OverTimeReport } from '../data/over-time-report';
import { TickChooserComponent } from '../../filters/tick-chooser.component';
import { OverTimeLook, OverTimePageComponent } from '../ui/over-time-page.component';

const CATEGORIES: [metric: string, name: TextKey, color: string][] = [
  ['SENT_MESSAGES_COUNT', 'chat_messages_sent', '#2F9ABD'],
  ['CREATED_NEWS_COUNT', 'news_posts_created', '#8F8F8F'],
  ['NEWS_COMMENTS_COUNT', 'news_comments', '#2BB02B'],
  ['NEWS_LIKES_COUNT', 'news_likes', '#B0B036'],
  ['QUIZ_PLAYS_COUNT', 'quizzes_played', '#C7314D'],
];

/** How much everybody or a team wrote, liked and learned. */
@Component({
  selector: 'trelva-detailed-user-activity-page',
  imports: [TickChooserComponent, OverTimePageComponent],
  template: `
    <trelva-over-time-page [report]="report" [look]="look">
      <trelva-tick-chooser
        label="select_activity_categories"
        [options]="availableCategories"
        [(selected)]="selectedCategories"
      />
    </trelva-over-time-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailedUserActivityPageComponent {
  private readonly api = inject(ReportingApiService).named;
  private readonly text = liveText();

  protected readonly look: OverTimeLook = {
    heading: 'detailed_user_activity',
    description: 'reports_useractivity_detailed_description',
    binningLabel: 'sum_up_values',
    valueAxis: { label: 'activity_count', isCount: true },
  };
  protected readonly availableCategories = CATEGORIES.map(([key, name, color]): Line<string> => {
    // Taken out here because `this` inside the getter below is the line and not the component.
    const { text } = this;
    return {
      ...{ key, color },
      // A getter, so the text is looked up at each reading and can follow the language. A plain
      // property would keep the one from when the page was made.
      get name() {
        return text(name);
      },
    };
  });
  /**
   * All are ticked at first. The signal holds the very objects of the options, not copies.
   */
  protected readonly selectedCategories = signal(this.availableCategories);
  /**
   * Without an `isWanted` of its own, the report asks for nothing while no category is ticked.
   */
  protected readonly report = new OverTimeReport({
    hideUserTab: true,
    lines: this.selectedCategories,
    load: async (metrics, query) =>
      (await this.api.getDetailedUserActivitiesUsingGET({ metrics, ...query })).detailedUserActivityOverTime,
    fetchExport: (metrics, query) => this.api.exportDetailedUserActivitiesUsingGET({ metrics, ...query }),
    fileName: 'detailed_user_activity',
  });
}

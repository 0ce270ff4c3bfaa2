/*
 * Shows users grouped by how long ago they were last active, with a further group for those
 * without any activity, and exports the figures either plainly or by team. The audience's query
 * drives both the report and the exports. An export raises a flag while it runs and turns a
 * failure into a notice instead of passing it on. The export by team also sends the bounds and the
 * translated names of the age groups.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { selectCurrentEnterprise } from '@app/core/store';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { colorTokens } from '../palette/color-tokens.data';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { MAX_LISTED_USERS, timestamp } from '@app/core/rest/report-query';
import { ExportFormat, saveExport, upperCase } from '../export/export-file';
import { ReportAudience } from '../filters/report-audience';
import { ReportPageComponent } from '../common/report-page.component';
import { AGE_BUCKETS, boundsOf, nameOf, periodsAt } from './age-buckets';
import { AgeReport } from './age-report';
import { AgeReportComponent } from './age-report.component';

/** How long ago each user last did anything. */
@Component({
  selector: 'trelva-recent-user-activity-page',
  imports: [
    AgeReportComponent,
    MatButton,
    MatMenuModule,
    ReportPageComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './recent-user-activity-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecentUserActivityPageComponent {
  private readonly api = inject(ReportingApiService).named;
  private readonly translate = inject(TranslateService);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly enterprise = inject(Store).selectSignal(selectCurrentEnterprise);
  protected readonly audience = new ReportAudience();
  protected readonly isExporting = signal(false);
  protected readonly report = new AgeReport({
    query: this.audience.query,
    // The answer calls the users without activity usersWithNoActivityCount. The copy under
    // neverCount belongs to the never entry below, which gives that group its label and colour.
    count: async (buckets, whom) => {
      const counts = await this.api.getUserActivityCountByBucketUsingGET({ buckets, ...whom });
      return { ...counts, neverCount: counts.usersWithNoActivityCount };
    },
    // Asks for one page of one period. The audience's fields are spread last, so they would win
    // over a field of the same name set here.
    list: async ({ start, end }, whom, page) => {
      const { results } = await this.api.getUserActivitiesByDateUsingGET({
        since: timestamp(start),
        to: timestamp(end),
        page,
        pageSize: MAX_LISTED_USERS,
        ...whom,
      });
      return results.map(user => ({ ...user, lastDateTime: user.lastActivityDateTime }));
    },
    titles: [
      'User activity in the past 24 hours',
      'User activity between one day and one week ago',
      'User activity between one week and one month ago',
      'User activity between one and three months ago',
      'User activity more than 3 months ago',
    ],
    never: { label: 'never_logged_in', color: colorTokens.colors.tomb },
  });

  /**
   * The returned promise resolves even when the export fails, as the error ends in a notice; a
   * caller can't tell the two outcomes apart from it.
   */
  protected async exportReport(format: ExportFormat, byTeam = false): Promise<void> {
    // Taken before the first await, so that a change of audience during the export doesn't alter
    // the request.
    const query = { format: upperCase(format), ...this.audience.query() };
    this.isExporting.set(true);
    try {
      // Chosen inside the try, so that an error while naming the groups is reported too, and the
      // flag is still lowered.
      const file = byTeam
        ? this.api.exportUserActivitiesByTeamUsingGET({ ...query, ...this.namedBuckets() })
        : this.api.exportUserActivitiesUsingGET(query);
      await saveExport(file, `user_activities.${format}`);
    } catch (error) {
      this.notices.failure(error);
    } finally {
      // Runs after success and failure alike; without it one failed export would leave the page
      // marked as exporting.
      this.isExporting.set(false);
    }
  }

  /**
   * The bounds follow from the time of the call, so a page left open for a day still exports ages
   * counted from now. The names are looked up at once in the current language; instant returns the
   * key itself where no translation is loaded.
   */
  private namedBuckets() {
    return {
      buckets: boundsOf(periodsAt(Date.now())),
      bucketNames: AGE_BUCKETS.map(bucket => nameOf(bucket, key => this.translate.instant(key) as string)),
    };
  }
}

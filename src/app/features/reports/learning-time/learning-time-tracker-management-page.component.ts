import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { TranslatePipe } from '@ngx-translate/core';
import { UserLearningTimeDTO } from '@app/api/model/user-learning-time-dto';
import { QuizManagementApiService } from '@app/api/quiz-management/quiz-management-api.service';
import { TextKey } from '@app/core/language/text-key';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { ReportPeriodComponent, createPeriodForm, toDays } from '../filters/report-period.component';
import { DurationFormatPipe } from '@app/shared/text/pipes/duration-format.pipe';
import { LearningTimeTrackerManagementDialogComponent } from './learning-time-tracker-management-dialog.component';
import { toPageQuery } from '../tables/report-table';

/** The ids are what the server sorts by. */
const TEXT_COLUMNS: { id: string; header: TextKey; field: keyof UserLearningTimeDTO; look?: string }[] = [
  { id: 'firstname', header: 'first_name', field: 'firstName', look: 'row-name' },
  { id: 'lastname', header: 'last_name', field: 'lastName', look: 'row-name' },
  { id: 'screenname', header: 'screen_name', field: 'screenName' },
  { id: 'email', header: 'email', field: 'email', look: 'row-fact' },
];

/** How long each user has learned in a period. */
@Component({
  selector: 'trelva-learning-time-tracker-management-page',
  imports: [
    AsyncPipe,
    AvatarComponent,
    DurationFormatPipe,
    MatButton,
    MatSortHeader,
    MatTableModule,
    ReportPeriodComponent,
    SearchBoxComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './learning-time-tracker-management-page.component.html',
  styles: `
    .tools {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: flex-start;
      gap: 8px;

      > span {
        line-height: 36px;
      }
    }

    trelva-report-period {
      flex: 1 1 260px;

      @media (min-width: 600px) {
        flex-grow: 0;
        margin-inline-end: auto;
      }
    }

    td {
      white-space: nowrap;
    }

    // Takes the room that the others leave, and is cut rather than pushing them out.
    .mat-column-email {
      width: 100%;
      min-width: 160px;
      max-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningTimeTrackerManagementPageComponent {
  private readonly api = inject(QuizManagementApiService).named;
  private readonly dialogs = inject(DialogService);

  protected readonly textColumns = TEXT_COLUMNS;
  protected readonly displayedColumns = ['avatar', ...TEXT_COLUMNS.map(({ id }) => id), 'total_minutes'];
  protected readonly filters = new FormGroup({
    period: createPeriodForm(),
    filterString: new FormControl('', { nonNullable: true }),
  });
  protected readonly users = new TablePage({
    sort: { active: 'lastname', direction: 'asc' },
    query: settledValue(this.filters, ({ valid }) => valid),
    load: request => {
      const { period, filterString } = request.query;
      const { startDate: from, endDate: to } = toDays(period);
      return this.api.getManagementLearningTimeTrackerUsingGET({
        filter: filterString,
        from,
        to,
        ...toPageQuery(request),
      });
    },
    // The rows have no id.
    key: (user: UserLearningTimeDTO) => user,
  });

  protected openExportDialog(): void {
    void this.dialogs.open(LearningTimeTrackerManagementDialogComponent);
  }
}

/*
 * Lists the sent alerts in a table that loads page by page from the server, which also does the
 * sorting and filtering. The table object watches the filter form and the sort order and calls the
 * load function with both. Each row offers a menu that depends on the alert's status, and dialogs
 * for its readers and its teams. Resolving and deleting run through a shared service for row
 * actions and load the list again afterwards, so the rows are not changed in place.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSortHeader, Sort } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { EmergencyAlertsApiService } from '@app/api/emergency-alerts/emergency-alerts-api.service';
import { EmergencyAlertDTO } from '@app/api/model/emergency-alert-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { loadReadDialog } from '@app/features/news';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { FilterOption, SelectFilterComponent } from '@app/shared/lists/table-page/select-filter.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { LimitItemsToPipe } from '@app/shared/text/pipes/limit-items-to.pipe';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertsShareTargetDialogComponent } from '../alerts-share-target-dialog.component';

/**
 * The empty value means no restriction and is sent to the server as it is.
 */
type StatusFilter = 'SENT' | 'RESOLVED' | '';

const STATUSES: FilterOption<StatusFilter>[] = [
  { value: '', text: 'All' },
  { value: 'SENT', text: 'SENT' },
  { value: 'RESOLVED', text: 'resolved' },
];

/** By date, "ascending" begins with the newest alert. */
function sortColumnOf({ active, direction }: Sort) {
  // Anything but the message counts as the date. An empty direction is treated like a descending
  // one, so { active: 'date', direction: '' } gives the oldest first.
  if (active === 'message') {
    return direction === 'asc' ? 'MESSAGE_A_TO_Z' : 'MESSAGE_Z_TO_A';
  }
  return direction === 'asc' ? 'SENT_TIME_NEWEST_FIRST' : 'SENT_TIME_OLDEST_FIRST';
}

/** The emergency alerts that were sent, and who has confirmed them. */
@Component({
  selector: 'trelva-alerts-page',
  imports: [
    AsyncPipe,
    LimitItemsToPipe,
    MatButton,
    MatSortHeader,
    MatTableModule,
    MenuButtonComponent,
    NgxDatePipe,
    RouterLink,
    SearchBoxComponent,
    SelectFilterComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  templateUrl: './alerts-page.component.html',
  styleUrl: './alerts-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertsPageComponent {
  private readonly alertsApi = inject(EmergencyAlertsApiService);
  private readonly dialogs = inject(DialogService);
  private readonly rowActions = inject(RowActionService);

  /**
   * The names under which the template defines its columns, in their order on screen. "message" is
   * also what the sorting compares with, so renaming it here and in the template would silently
   * sort by date.
   */
  protected readonly columns = ['date', 'message', 'confirmed', 'audience', 'status', 'actions'];
  protected readonly statuses = STATUSES;
  /**
   * The names of these controls are those that the load function takes out of its query, so both
   * must change together.
   */
  protected readonly filters = new FormGroup({
    message: formControl(''),
    status: formControl<StatusFilter>(''),
  });
  /**
   * Ascending by date is the start because it means the newest first here.
   */
  protected readonly alerts = new TablePage({
    sort: { active: 'date', direction: 'asc' },
    filters: this.filters,
    // The server gets one value for column and direction together, such as MESSAGE_A_TO_Z, hence
    // the conversion.
    load: ({ page, sort, query: { message, status } }) =>
      this.alertsApi.listAlertsUsingGET(page, APP_CONSTANTS.pageSize, message, status, sortColumnOf(sort)),
    key: alert => alert.id,
  });

  /**
   * Gives the plain names for the shortened list in the row. It is empty for an alert to the whole
   * enterprise.
   */
  protected teamNames({ teams }: EmergencyAlertDTO): string[] {
    return teams.map(({ name }) => name);
  }

  /**
   * A condition that fails leaves false in the array, which the type allows and the menu does not
   * show. SENDING therefore offers just the copy, SENT offers resolving and deleting too, and
   * RESOLVED offers the copy and deleting.
   */
  protected menuOf(alert: EmergencyAlertDTO): MenuEntries {
    return [
      { text: 'duplicate', icon: 'duplicate--small', link: ['/management/alerts/duplicate', alert.id] },
      alert.status === 'SENT' && {
        text: 'alerts_mark_as_resolved',
        icon: 'received--small',
        run: () => this.markAsResolved(alert),
      },
      alert.status !== 'SENDING' && {
        text: 'delete',
        icon: 'delete--small',
        isDanger: true,
        run: () => this.openDeleteConfirmationDialog(alert),
      },
    ];
  }

  /**
   * Shows who has confirmed the alert and who has not. The two counts come from the row as last
   * loaded, so they can be older than the list of readers, which the dialog asks for itself.
   */
  protected openReadDialog({ id, readCount, recipientCount }: EmergencyAlertDTO): void {
    void this.dialogs.open(loadReadDialog, {
      data: {
        messageId: id,
        type: 'ALERT_READ',
        readCount,
        recipientCount,
        confirmMessage: 'emergency_alert_read_confirmed_no_data',
        notConfirmMessage: 'emergency_alert_read_not_confirmed_no_data',
      },
    });
  }

  /**
   * Needs no request, as the row already holds its teams in full and merely shows them shortened.
   */
  protected openShareTargetDialog({ teams }: EmergencyAlertDTO): void {
    void this.dialogs.open(AlertsShareTargetDialogComponent, { data: { teams } });
  }

  /**
   * The key contains the action and the id, so resolving alert 2 is kept apart from resolving
   * alert 3 and from deleting alert 2. The list is loaded again when the request answers, which
   * brings the new status into the row and its menu.
   */
  private markAsResolved({ id }: EmergencyAlertDTO): void {
    this.rowActions
      .run({ once: `resolve alert ${id}`, request: () => this.alertsApi.resolveAlertUsingPOST(id) })
      .subscribe(() => this.alerts.reload());
  }

  private openDeleteConfirmationDialog({ id, status }: EmergencyAlertDTO): void {
    // A sent alert has a question of its own. The other case is in practice a resolved one,
    // because the menu does not offer deleting while an alert is being sent.
    const message = status === 'SENT' ? 'delete_sent_alert_confirmation' : 'delete_alert_confirmation';
    this.rowActions
      .run({
        once: `delete alert ${id}`,
        confirmDeletion: { title: 'alerts_delete', message },
        // Given as a function, so that nothing is posted until the user has confirmed.
        request: () => this.alertsApi.deleteAlertUsingPOST(id),
      })
      .subscribe(() => this.alerts.reload());
  }
}

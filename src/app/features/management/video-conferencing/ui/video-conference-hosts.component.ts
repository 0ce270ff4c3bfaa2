import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { MatTooltip } from '@angular/material/tooltip';
import { LicensedHost } from '@app/api/model/licensed-host';
import { TovikChatLicensingApiService } from '@app/api/tovik-chat-licensing/tovik-chat-licensing-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';
import { sortOrder } from '../../data/sort-order';
import { VideoConferenceService } from '../video-conference.service';
import { VideoConferenceRemoveLicenseDialogComponent } from './video-conference-remove-license-dialog.component';

/** Who holds a seat. */
@Component({
  selector: 'trelva-video-conference-hosts',
  imports: [
    AvatarComponent,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    MatTooltip,
    SearchBoxComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TranslatePipe,
  ],
  template: `
    <trelva-table-page [emptyMessage]="search.value ? 'no_hosts_match' : 'no_hosts'" [table]="hosts">
      <trelva-search-box [inputField]="search" />
      <table mat-table [attr.aria-label]="'host_licenses' | translate" [trelvaTableRows]="hosts">
        <ng-container matColumnDef="avatar">
          <td *matHeaderCellDef mat-header-cell></td>
          <td *matCellDef="let host" mat-cell>
            <trelva-avatar
              [isCursorPointer]="false"
              [logoUrl]="host.avatar?.tiny ?? host.avatar?.url"
              [titleText]="host.screenName"
            />
          </td>
        </ng-container>
        @for (column of textColumns; track column.id) {
          <ng-container [matColumnDef]="column.id">
            <th *matHeaderCellDef mat-header-cell mat-sort-header>{{ column.title | translate }}</th>
            <td *matCellDef="let host" mat-cell [class]="column.look">{{ host[column.field] }}</td>
          </ng-container>
        }
        <ng-container matColumnDef="actions" stickyEnd>
          <th *matHeaderCellDef mat-header-cell>
            <span class="visually-hidden">{{ 'actions' | translate }}</span>
          </th>
          <td *matCellDef="let host" mat-cell>
            <button
              matIconButton
              type="button"
              [attr.aria-label]="('Remove' | translate) + ': ' + host.screenName"
              [matTooltip]="'Remove' | translate"
              (click)="removeUser(host)"
            >
              <trelva-svg-icon icon="remove-action--small" />
            </button>
          </td>
        </ng-container>

        <tr *matHeaderRowDef="columns" mat-header-row></tr>
        <tr *matRowDef="let host; columns: columns" mat-row></tr>
      </table>
    </trelva-table-page>
  `,
  styles: 'table { white-space: nowrap; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoConferenceHostsComponent {
  private readonly licensingApi = inject(TovikChatLicensingApiService);
  private readonly seats = inject(VideoConferenceService);
  private readonly dialogs = inject(DialogService);

  protected readonly textColumns = [
    { id: 'FIRST_NAME', title: 'first_name', field: 'firstName', look: 'row-name' },
    { id: 'LAST_NAME', title: 'last_name', field: 'lastName', look: 'row-name' },
    { id: 'TITLE', title: 'title', field: 'title', look: 'row-fact' },
  ];
  protected readonly columns = ['avatar', ...this.textColumns.map(({ id }) => id), 'actions'];
  protected readonly search = formControl('');
  protected readonly hosts = new TablePage({
    sort: { active: 'LAST_NAME', direction: 'asc' },
    query: settledValue(this.search),
    load: ({ page, sort, query }) =>
      this.licensingApi.named.getUsersWithLicenseUsingGET({
        filter: query,
        sortField: sort.active as 'FIRST_NAME' | 'LAST_NAME' | 'TITLE',
        order: sortOrder(sort),
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: host => host.id,
  });

  constructor() {
    this.seats
      .getUsersWithLicense()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.hosts.showFirst());
  }

  protected async removeUser(host: LicensedHost): Promise<void> {
    if (await this.dialogs.open(VideoConferenceRemoveLicenseDialogComponent, { data: host })) {
      this.hosts.reload();
      this.seats.refreshHostLicenseDetails();
    }
  }
}

/*
 * Lists the teams in a table that the server sorts, filters and pages, and offers actions on one
 * row or on the selected rows. Both menus end in run, which subscribes to an operation of the team
 * operations service and reloads the table when it emits. The batch menu first passes through
 * runOnSelection, which turns down an empty selection. What a user may manage comes from the
 * store.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormBuilder } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { TeamsApiService } from '@app/api/teams/teams-api.service';
import {
  selectCanManageApps,
  selectCanManageTeams,
  selectIsExternalManagedUsersAndTeams,
} from '@app/core/store';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { SelectColumnComponent } from '@app/shared/lists/table-page/select-column.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { TeamOperationsService } from '../data/team-operations.service';
import { TeamNameComponent } from '../ui/team-name.component';
import { TeamsSharedCoursesModulesDialogComponent } from '../ui/teams-shared-courses-modules-dialog.component';

/** The table of all teams. */
@Component({
  selector: 'trelva-teams-list-container',
  imports: [
    AsyncPipe,
    HeaderActionsComponent,
    MatButton,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    MatTooltip,
    MenuButtonComponent,
    NgxDatePipe,
    RouterLink,
    SearchBoxComponent,
    SelectColumnComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TeamNameComponent,
    TranslatePipe,
  ],
  templateUrl: './teams-list-container.component.html',
  styles: `
    @use 'text';

    .mat-column-NAME,
    .mat-column-parentTeam {
      width: 23%;
      min-width: 200px;
    }

    .mat-column-DESCRIPTION {
      min-width: 200px;
    }

    .description {
      @include text.lines(2);
      margin-block: 4px;
      color: var(--mat-sys-on-surface-variant);
    }

    .buttons {
      display: flex;
      justify-content: flex-end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsListContainerComponent {
  private readonly store = inject(Store);
  private readonly teamsApi = inject(TeamsApiService);
  private readonly operations = inject(TeamOperationsService);
  private readonly dialogs = inject(DialogService);
  private readonly menus = inject(MenuService);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly canManageApps = this.store.selectSignal(selectCanManageApps);
  protected readonly canManageTeams = this.store.selectSignal(selectCanManageTeams);
  /**
   * The signal is read once, while the component is created, so a later change in the store does
   * not add or remove the column. The field must stay above columns, which spreads it during
   * initialization.
   */
  private readonly managedColumn = this.store.selectSignal(selectIsExternalManagedUsersAndTeams)()
    ? ['MANAGED']
    : [];
  /** The server sorts by these names. */
  protected readonly columns = [
    'select',
    'NAME',
    'DESCRIPTION',
    'parentTeam',
    ...this.managedColumn,
    'actions',
  ];
  protected readonly nameOf = ({ name }: TeamProfileDTO) => name;

  /**
   * The two fields are separate filters and both go to the server. Non-nullable controls return to
   * an empty string on reset, not to null.
   */
  protected readonly searchData = inject(FormBuilder).nonNullable.group({ name: '', parentTeam: '' });
  protected readonly teams = new TablePage({
    sort: { active: 'NAME', direction: 'asc' },
    filters: this.searchData,
    // The column name goes to the server as it is, and the direction in capitals: a click on the
    // parent column sends sortField=parentTeam and order=ASC.
    load: ({ page, sort, query }) =>
      this.teamsApi.named.getListTeamsSearchSimpleUsingGET({
        filterTeamName: query.name,
        filterParentTeam: query.parentTeam,
        sortField: sort.active,
        order: sort.direction.toUpperCase(),
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    // Identifies a row by the team's id, since a reload brings new objects for the same teams.
    key: team => team.teamId,
  });

  /**
   * Builds the entries for one row. A team with a parentTeamId, like Bern under Shops, can change
   * its parent; a team without one can set it. The operations are created inside the run
   * callbacks, so building the menu starts nothing.
   */
  protected menuOf(team: TeamProfileDTO): MenuEntries {
    const { operations } = this;
    return [
      {
        text: 'view_team_hierarchy',
        icon: 'hierarchy--small',
        link: '/management/teams/hierarchy',
        queryParams: { id: team.teamId },
      },
      { text: 'edit', icon: 'edit--small', link: ['/management/teams/list/edit', team.teamId] },
      team.parentTeamId
        ? {
            text: 'change_parent_team',
            icon: 'change--small',
            run: () => this.run(operations.changeParent(team)),
          }
        : {
            text: 'set_parent_team',
            icon: 'part-of--small',
            run: () => this.run(operations.setParent(team)),
          },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.run(operations.delete(team)) },
    ];
  }

  /**
   * The entries name their operation as a string and leave the selection to runOnSelection, which
   * reads it at the time of the click.
   */
  protected openBatchMenu(origin: EventTarget | null): void {
    void this.menus.open(origin, [
      { text: 'set_parent_team', icon: 'part-of--small', run: () => this.runOnSelection('setParents') },
      {
        text: 'remove_parent_team',
        icon: 'remove-action--small',
        run: () => this.runOnSelection('removeParents'),
      },
      {
        text: 'delete',
        icon: 'delete--small',
        isDanger: true,
        run: () => this.runOnSelection('deleteSeveral'),
      },
    ]);
  }

  /**
   * Opens a view of what is shared with the team. Its result is ignored and the table is not
   * reloaded.
   */
  protected openSharedCoursesModulesDialog(teamId: number): void {
    void this.dialogs.open(TeamsSharedCoursesModulesDialogComponent, { data: { teamId } });
  }

  /**
   * The union type keeps the names to operations that take a list of teams. Another batch action
   * needs its name added here and a method of that name in the service.
   */
  private runOnSelection(operation: 'setParents' | 'removeParents' | 'deleteSeveral'): void {
    const selected = this.teams.selectedRows();
    if (selected.length) {
      // Calling through the index on this.operations keeps the service as the method's this;
      // pulling the method out first would lose it.
      this.run(this.operations[operation](selected));
    } else {
      // No operation is created here, so the user sees a notice and no dialog.
      this.notices.error('empty_team_list_error_message');
    }
  }

  /**
   * Subscribing is what starts an operation that is a cold observable, so a caller must not drop
   * the result without passing it here.
   */
  private run(operation: Observable<unknown>): void {
    // Reloads on a value and not on completion: an operation that ends without emitting leaves the
    // table as it is. One that emitted twice would reload twice.
    operation.subscribe(() => this.teams.reload());
  }
}

/*
 * Lists the chats of teams in a searchable table, sorted by title, and deletes one or several of
 * them. The search box and the sort header feed a TablePage, which asks the chat API for one page
 * at a time. Both ways of deleting hand the row action service a confirmation, a request and a
 * success text, and reload the table when it emits. The batch takes its chats from the rows
 * selected in that same table.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { deleteTogether } from '@app/core/util/error-code';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { formControl } from '@app/shared/forms/field/form-control';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { HeaderActionsComponent } from '@app/shared/layout/header-actions.component';
import { SelectColumnComponent } from '@app/shared/lists/table-page/select-column.component';
import { TablePage } from '@app/shared/lists/table-page/table-page';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { LimitItemsToPipe } from '@app/shared/text/pipes/limit-items-to.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamNameComponent } from '../ui/team-name.component';
import { TeamsChatsTeamsListDialogComponent } from '../ui/teams-chats-teams-list-dialog.component';

/** The table of the chats that belong to teams. */
@Component({
  selector: 'trelva-teams-chats-page',
  imports: [
    HeaderActionsComponent,
    LimitItemsToPipe,
    MatButton,
    MatIconButton,
    MatSortHeader,
    MatTableModule,
    RouterLink,
    SearchBoxComponent,
    SelectColumnComponent,
    SvgIconComponent,
    TablePageComponent,
    TableRowsDirective,
    TeamNameComponent,
    TranslatePipe,
  ],
  templateUrl: './teams-chats-page.component.html',
  styles: `
    .mat-column-title,
    .mat-column-teams {
      min-width: 150px;
      overflow-wrap: anywhere;
    }

    .untitled {
      display: grid;
      place-items: center;
      width: 34px;
      height: 34px;
      border-radius: 50%;
      background: var(--mat-sys-surface-variant);
    }

    .buttons {
      display: flex;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsChatsPageComponent {
  private readonly chatApi = inject(ChatApiService);
  private readonly rowActions = inject(RowActionService);
  private readonly dialogs = inject(DialogService);
  private readonly menus = inject(MenuService);
  private readonly notices = inject(SnackBarNotificationService);

  protected readonly columns = ['select', 'title', 'teams', 'actions'];
  /**
   * The default covers a chat whose teams field is undefined, so that map has an array to work on.
   */
  protected readonly teamNames = ({ teams = [] }: ChatChannelDTO) => teams.map(({ name }) => name);
  /**
   * A missing or empty title is replaced by the team names: a chat without a title in the teams A
   * and B is called "A, B". With neither title nor teams the name is an empty string.
   */
  protected readonly nameOf = (chat: ChatChannelDTO) => chat.title || this.teamNames(chat).join(', ');

  protected readonly search = formControl('');
  protected readonly chats = new TablePage({
    sort: { active: 'title', direction: 'asc' },
    filters: this.search,
    // The column in sort.active is not sent, because the order values name the title themselves. A
    // direction other than 'asc', even an empty one, gives Z to A.
    load: ({ page, sort, query }) =>
      this.chatApi.named.listManagedChannelsUsingGET({
        filter: query,
        order: sort.direction === 'asc' ? 'CHANNEL_TITLE_A_TO_Z' : 'CHANNEL_TITLE_Z_TO_A',
        page,
        pageSize: APP_CONSTANTS.pageSize,
      }),
    key: chat => chat.channelId,
  });

  protected openTeamListDialog(data: ChatChannelDTO): void {
    void this.dialogs.open(TeamsChatsTeamsListDialogComponent, { data });
  }

  protected openBatchMenu(origin: EventTarget | null): void {
    void this.menus.open(origin, [
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.deleteSelected() },
    ]);
  }

  /**
   * The id is part of the once key, so chat 5 and chat 6 have different keys and do not count as
   * the same action.
   */
  protected deleteChat({ channelId }: ChatChannelDTO): void {
    this.rowActions
      .run({
        once: `delete team chat ${channelId}`,
        confirmDeletion: {
          title: 'delete_team_chat',
          message: 'delete_team_chat_description',
          primaryButtonText: 'delete',
          showCheckbox: true,
        },
        // Passed as a function, so the request is built when the service calls it and not while
        // the options are put together.
        request: () => this.chatApi.deleteChannelUsingPOST(channelId),
        success: 'delete_team_chat_success',
      })
      .subscribe(() => this.chats.reload());
  }

  private deleteSelected(): void {
    // The ids are collected before the confirmation, so the request concerns the chats that were
    // selected at this moment, even if the selection changes later.
    const channelIds = this.chats.selectedRows().map(({ channelId }) => channelId);
    // With an empty selection the method ends in a notice; neither a confirmation nor a request
    // follows.
    if (!channelIds.length) {
      this.notices.error('empty_team_chat_error_message');
      return;
    }
    // For the chats 5 and 6 the key is "delete team chats 5,6", which also differs from the key of
    // a single deletion.
    this.rowActions
      .run({
        once: `delete team chats ${channelIds.join()}`,
        confirmLoss: {
          title: 'delete_team_chats',
          message: 'delete_team_chats_description',
          primaryButtonText: 'delete',
          showCheckbox: true,
        },
        // The batch request sends the ids that deleteTogether passes in as left, which need not be
        // the full list, so do not use channelIds there. The last callback looks up one chat by
        // its id.
        request: () =>
          deleteTogether(
            channelIds,
            left => this.chatApi.batchDeleteChannelsUsingPOST({ channelIds: left }),
            id => this.chatApi.channelProfileUsingGET(id),
          ),
        success: 'batch_delete_teams_chat_success',
      })
      .subscribe(() => this.chats.reload());
  }
}

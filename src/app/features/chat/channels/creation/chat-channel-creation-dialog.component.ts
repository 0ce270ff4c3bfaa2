/*
 * Collects the members and details of a new chat, creates it on the server, opens it and then
 * closes with a result for the component that opened the dialog. The mode decides whether users or
 * teams are picked, and together with the number of picked users whether title and logo apply. A
 * failed creation is checked against the server's channels before it counts as failed. From there
 * on a chat found in this way and one just created take the same path.
 */
import {
  ChangeDetectionStrategy,
  Component,
  afterNextRender,
  computed,
  effect,
  inject,
  signal,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { SearchApiService } from '@app/api/search/search-api.service';
import { UserService } from '@app/core/session/user/user.service';
import { objectAddress } from '@app/core/util/object-address';
import { DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { SelectMultipleTeamsContainerComponent } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams-container.component';
import { SelectableTeam } from '@app/shared/pickers/select-multiple-teams/select-multiple-teams.component';
import { SelectMultipleUsersContainerComponent } from '@app/shared/pickers/select-multiple-users/select-multiple-users-container.component';
import { SelectableUser } from '@app/shared/pickers/select-multiple-users/select-multiple-users.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, catchError, map, switchMap, throwError } from 'rxjs';
import { Picked } from '@app/shared/pickers/picked';
import { selectChannelEntities } from '../../state';
import { ChannelDialog } from '../../ui/channel-dialog';
import { ChatEditDetailsComponent, createDetailsForm } from '../../ui/chat-edit-details.component';

/**
 * The first covers both a chat of two and a group; the number of picked users tells them apart.
 */
type Mode = 'PRIVATE_OR_GROUP' | 'TEAM';

/** Starts a chat with one colleague, with several, or with whole teams, and opens it. */
@Component({
  selector: 'trelva-chat-channel-creation-dialog',
  imports: [
    ChatEditDetailsComponent,
    DialogTitleComponent,
    MatButton,
    MatButtonToggleModule,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    ReactiveFormsModule,
    SelectMultipleTeamsContainerComponent,
    SelectMultipleUsersContainerComponent,
    TranslatePipe,
  ],
  templateUrl: './chat-channel-creation-dialog.component.html',
  styles: `
    mat-button-toggle-group {
      flex: none;
      align-self: start;
    }

    h4 {
      margin-block-end: 6px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatChannelCreationDialogComponent extends ChannelDialog<void, { resetSearchForm: true }> {
  static override readonly config: DialogConfig = { ...ChannelDialog.config, size: 'medium' };

  private readonly api = inject(ChatApiService);
  private readonly router = inject(Router);
  private readonly me = inject(UserService);
  private readonly searchApi = inject(SearchApiService);
  private readonly channels = inject(Store).selectSignal(selectChannelEntities);

  protected readonly form = createDetailsForm();
  protected readonly mode = signal<Mode>('PRIVATE_OR_GROUP');
  protected readonly users = new Picked<SelectableUser>(user => user.userId);
  protected readonly teams = new Picked<SelectableTeam>(team => team.teamId);
  protected readonly mayStartTeamChat = computed(() => {
    const { isAdmin, allowedToManageTeams } = this.me.currentUserPermissions;
    return !!(isAdmin || allowedToManageTeams);
  });
  /** A chat of two has neither title nor logo. */
  protected readonly hasDetails = computed(() => this.mode() === 'TEAM' || this.users.items().length > 1);

  constructor() {
    super();
    // Follows each change of hasDetails, so the fields are disabled at the start, when no user is
    // picked.
    effect(() => (this.hasDetails() ? this.form.enable() : this.form.disable()));
  }

  protected changeMode(mode: Mode): void {
    // Picks and details of one mode do not carry over to the other. Going back from 'TEAM' leaves
    // no users, so hasDetails turns false and the form is disabled.
    this.form.reset();
    this.users.items.set([]);
    this.teams.items.set([]);
    this.mode.set(mode);
  }

  protected create(): void {
    const details = this.hasDetails() ? this.form.getRawValue() : undefined;
    // Stays undefined for a chat of two. For a group or teams it is a string in any case: "  Plans
    // " becomes "Plans", and null or blanks become an empty title.
    const title = details && (details.title?.trim() ?? '');
    // The user's own id is added to picked users, but not to teams.
    const members =
      this.mode() === 'TEAM'
        ? { teams: this.teams.ids() }
        : { users: [...this.users.ids(), this.me.currentUser.userId ?? 0] };
    // Taken before the request goes out. If the store receives the new chat while the request is
    // still running, a later look would find it there, and createdNevertheless would take it for
    // an old one.
    const known = this.channels();
    // catchError stands before switchMap, so it handles a failed creation but not a failed
    // navigation. Opening the chat is part of the stream, which therefore completes after the chat
    // has been rendered.
    this.saveWithLogo(
      details?.logoDTO,
      logoDTO =>
        this.api.createNewChannelUsingPOST({ title, logoDTO, ...members }).pipe(
          catchError((failure: unknown) => this.createdNevertheless(known, failure)),
          switchMap(({ channelId }) => this.openChat(channelId)),
        ),
      () => this.close({ resetSearchForm: true }),
    );
  }

  /**
   * Done once the chat has taken the keyboard. Else the button that opened the dialog would get it back, and a
   * second Enter open the dialog again.
   */
  private async openChat(channelId: number): Promise<void> {
    // A chat takes it from no open dialog.
    (document.activeElement as HTMLElement | null)?.blur();
    await this.router.navigateByUrl(objectAddress('channel', channelId));
    // The injector has to be passed, as there is no injection context left after an await.
    await new Promise<void>(shown => afterNextRender(() => shown(), { injector: this.injector }));
  }

  /** When only the answer was lost, a second attempt would make a second group before everybody's eyes. */
  private createdNevertheless(
    known: ReturnType<typeof this.channels>,
    failure: unknown,
  ): Observable<ChatChannelDTO> {
    // Any error in this lookup ends in the last catchError, which passes on the first failure, so
    // the user is told about the creation and not about the lookup.
    return this.searchApi.searchChannelsUsingGET('', 'ALL', 0, 1).pipe(
      map(([latest]) => {
        const { messageType, user } = latest?.lastMessage ?? {};
        // With channels 4 and 9 known, a latest channel 12 whose last message is the current
        // user's 'SYSTEM_CREATE' counts as created, and openChat gets 12. A latest channel 9 or an
        // empty answer leads to the failure.
        const isNew = latest && !known[latest.channelId] && messageType === 'SYSTEM_CREATE';
        if (!isNew || !this.me.isCurrentUserById(user?.userId)) {
          throw failure;
        }
        return latest;
      }),
      catchError(() => throwError(() => failure)),
    );
  }
}

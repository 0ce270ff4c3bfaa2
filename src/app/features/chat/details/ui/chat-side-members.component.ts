/*
 * Splits a channel's users into administrators and other participants and offers a menu of actions
 * on a member. The groups are derived from the profile input, so a new profile regroups everyone.
 * Nothing is changed here: choosing a menu entry only emits the member, and the parent has to
 * carry out the promotion or removal and supply the new profile.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectCurrentUserId, selectIsGuestUser } from '@app/core/store';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { PopoverViewDirective } from '@app/shared/dialogs/popover-view/popover-view.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/** A channel's teams, its administrators and everybody else in it. */
@Component({
  selector: 'trelva-chat-side-members',
  imports: [
    AvatarComponent,
    MatIconButton,
    PopoverViewDirective,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
    UserInfoCardComponent,
  ],
  templateUrl: './chat-side-members.component.html',
  styleUrl: './chat-side-members.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideMembersComponent {
  private readonly menus = inject(MenuService);
  private readonly store = inject(Store);

  readonly profile = input.required<ChatChannelProfileDTO>();
  readonly isCurrentUserAdmin = input(false);

  readonly promoteMember = output<UserProfileDTO>();
  readonly removeMember = output<UserProfileDTO>();

  protected readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  protected readonly isGuest = this.store.selectSignal(selectIsGuestUser);
  /**
   * Each user lands in exactly one group, administrators first, and keeps the profile's order
   * within it. With users 1, 2 and 3 and administrator 2, the groups hold [2] and [1, 3]. A group
   * without users is dropped together with its title, so a channel without administrators shows
   * participants only.
   */
  protected readonly groups = computed(() => {
    const { users, administratorIds } = this.profile();
    return [
      { title: 'chat_side_admin', areAdmins: true },
      { title: 'chat_side_participants', areAdmins: false },
    ]
      .map(group => ({
        ...group,
        users: users.filter(({ userId }) => administratorIds.includes(userId) === group.areAdmins),
      }))
      .filter(group => group.users.length);
  });

  /**
   * The entries capture the user now, so the choice concerns the member whose menu was opened. An
   * administrator cannot be promoted again and gets only the removal entry.
   */
  protected openMenu(origin: EventTarget | null, user: UserProfileDTO, isAdmin: boolean): void {
    const promote: MenuEntry = { text: 'promote_to_admin', run: () => this.promoteMember.emit(user) };
    const remove: MenuEntry = {
      text: 'remove_member_from_chat',
      isDanger: true,
      run: () => this.removeMember.emit(user),
    };
    void this.menus.open(origin, isAdmin ? [remove] : [promote, remove]);
  }
}

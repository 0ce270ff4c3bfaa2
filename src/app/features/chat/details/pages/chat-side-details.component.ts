/*
 * Shows a channel's details and carries out what the user does to it. The profile comes with the
 * route; the members and the mute state start from it, but can be set here until the route brings
 * another profile. Each change runs through `RowActionService`: muting shows at once and is taken
 * back on failure, while changes to the members wait for the server's answer. Leaving a chat of
 * one or two is passed on to the store.
 */
import { CdkScrollable } from '@angular/cdk/scrolling';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { MatCheckbox } from '@angular/material/checkbox';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { ChatChannelProfileDTO } from '@app/api/model/chat-channel-profile-dto';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { RowAction, RowActionService } from '@app/shared/feedback/row-action/row-action.service';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, tap } from 'rxjs';
import { ChatMessageService } from '../../polls/data/chat-message.service';
import { ChatChannelActions, selectChannelProfile } from '../../state';
import { PanelHeaderComponent } from '../../ui/panel-header.component';
import { SidePanel } from '../side-panel';
import { ChatSideAddParticipantDialogComponent } from '../ui/chat-side-add-participant-dialog.component';
import { ChatSideDetailsHeaderComponent } from '../ui/chat-side-details-header.component';
import { ChatSideEditDetailsDialogComponent } from '../ui/chat-side-edit-details-dialog.component';
import { ChatSideMembersComponent } from '../ui/chat-side-members.component';

/** A channel's name, files and members, and what its members and administrators may do with it. */
@Component({
  selector: 'trelva-chat-side-details',
  imports: [
    CdkScrollable,
    ChatSideDetailsHeaderComponent,
    ChatSideMembersComponent,
    MatCheckbox,
    PanelHeaderComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './chat-side-details.component.html',
  styleUrl: './chat-side-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatSideDetailsComponent {
  private readonly api = inject(ChatApiService);
  private readonly chat = inject(ChatMessageService);
  private readonly actions = inject(RowActionService);
  private readonly dialogs = inject(DialogService);
  private readonly store = inject(Store);
  private readonly storedProfile = this.store.selectSignal(selectChannelProfile);
  /**
   * Undefined until the template is drawn, hence the `?.` where it gets the focus.
   */
  private readonly scroller = viewChild<ElementRef<HTMLElement>>('scroller');

  protected readonly panel = new SidePanel();
  protected readonly profile = routeData<ChatChannelProfileDTO>('channelProfile');
  protected readonly channel = computed(() => this.profile().channel);
  /** The store learns of an edit at once. */
  protected readonly shownChannel = computed(() => this.storedProfile()?.channel ?? this.channel());
  /**
   * Starts as the route's profile and is replaced by the profile that a change returns. A new
   * profile from the route overrides both.
   */
  protected readonly members = linkedSignal(this.profile);
  /**
   * A channel without a `muted` field counts as not muted.
   */
  protected readonly isMuted = linkedSignal(() => !!this.channel().muted);
  protected readonly isMuting = signal(false);

  /**
   * Follows the route. Methods that wait for something copy it first, so that they stay with the
   * channel they began with.
   */
  private get channelId(): number {
    return this.channel().channelId;
  }

  protected editDetails(channel: ChatChannelDTO): void {
    // The result isn't needed: an edit shows through the store, by way of `shownChannel`.
    void this.dialogs.open(ChatSideEditDetailsDialogComponent, { data: channel });
  }

  protected mute(muted: boolean): void {
    const request$ = this.chat.setChannelIsMute(this.channelId, muted);
    // Ticked before the server has answered, so the box reacts at once.
    this.isMuted.set(muted);
    // Stays set until the action ends, whether it succeeds or fails.
    this.isMuting.set(true);
    this.actions
      .run({
        once: `mute chat ${this.channelId}`,
        // A failed `mute(true)` sets the box back to false, a failed `mute(false)` back to true.
        request: () => request$.pipe(tap({ error: () => this.isMuted.set(!muted) })),
      })
      .pipe(finalize(() => this.isMuting.set(false)))
      .subscribe();
  }

  protected async addParticipants(): Promise<void> {
    // Taken before the dialog opens. The route may change while it is open, and the chosen people
    // belong to the channel it was opened for.
    const { channelId } = this;
    const members = await this.dialogs.open(ChatSideAddParticipantDialogComponent, {
      data: { existingParticipants: this.members().users },
    });
    // A dialog closed without a choice, or with an empty one, sends nothing.
    if (members?.length) {
      // The key names the people as well as the channel: adding 4 and 7 to chat 1 gives `add 4,7
      // to chat 1`, and another choice gives another key.
      this.changeMembers({
        once: `add ${members.join()} to chat ${channelId}`,
        request: () => this.api.addParticipants2UsingPOST(channelId, { members }),
      });
    }
  }

  protected promote({ userId }: UserProfileDTO): void {
    const { channelId } = this;
    this.changeMembers({
      once: `promote ${userId} in chat ${channelId}`,
      confirm: { title: 'promote_to_admin', message: 'promoted_to_admin_msg', primaryButtonText: 'proceed' },
      request: () => this.api.addChannelAdminsUsingPOST(channelId, { administrators: [userId] }),
    });
  }

  protected remove({ userId, screenName }: UserProfileDTO): void {
    const { channelId } = this;
    this.changeMembers({
      once: `remove ${userId} from chat ${channelId}`,
      confirmLoss: {
        title: 'remove_member_from_chat',
        message: 'remove_member_from_chat_msg',
        messageParams: { screenName },
        primaryButtonText: 'Remove',
        secondaryButtonText: 'cancel',
      },
      request: () => this.api.removeParticipantsUsingPOST(channelId, { members: [userId] }),
    });
  }

  protected leave(): void {
    // Both are read before the request, as the panel may show another channel when the answer
    // comes.
    const { channelId, channelType } = this.channel();
    this.actions
      .run({
        once: `leave chat ${channelId}`,
        confirmLoss: {
          title: 'leave_chat',
          message: 'leave_chat_message',
          primaryButtonText: 'leave_chat',
        },
        request: () => this.api.channelLeaveUsingPOST(channelId),
      })
      .subscribe(() => {
        // Of leaving a group the socket tells.
        if (channelType === 'CHAT_P2P' || channelType === 'CHAT_SELF') {
          // Takes the id from the start of the method, not that of the channel shown by now.
          this.store.dispatch(ChatChannelActions.leaveOneToOneChannel({ channelId }));
        }
      });
  }

  /**
   * Shared by adding, promoting and removing. Each of these requests answers with the whole
   * profile, so the members are replaced and not patched.
   */
  private changeMembers(action: RowAction<ChatChannelProfileDTO>): void {
    const { channelId } = this;
    this.actions.run(action).subscribe(profile => {
      // An answer for a channel no longer shown is dropped: begun in chat 1 with chat 2 open now,
      // it would put the members of 1 into the panel of 2.
      if (channelId === this.channelId) {
        // Only the members change here. `profile` and `channel` stay as the route gave them, so
        // the mute state isn't reset.
        this.members.set(profile);
        // The row whose menu was used may be gone.
        this.scroller()?.nativeElement.focus({ preventScroll: true });
      }
    });
  }
}

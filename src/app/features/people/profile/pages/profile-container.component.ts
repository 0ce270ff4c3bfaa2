/*
 * Shows the person that the route has resolved as a card, with a link to their teams and, where it
 * is allowed, a way to start a chat. The panes open `teams` as the default page. Whether a chat is
 * offered comes from the store and the person together, and the card's event then starts it with
 * that person's id. The back button is there only on large screens.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectCurrentUserId } from '@app/core/store';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { StartChat } from '@app/shared/people/start-chat';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectCanStartChats } from '../data/can-start-chats';
import { PersonCardComponent } from '../ui/person-card.component';
import { ProfileMenuGroupComponent } from '../ui/profile-menu-group.component';
import { ProfileMenuItemComponent } from '../ui/profile-menu-item.component';
import { ProfilePanesComponent } from '../ui/profile-panes.component';

/** Somebody's profile. */
@Component({
  selector: 'trelva-profile-container',
  imports: [
    MatButton,
    PersonCardComponent,
    ProfileMenuGroupComponent,
    ProfileMenuItemComponent,
    ProfilePanesComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-profile-panes defaultPage="teams">
      @if (isLarge()) {
        <button matButton type="button" (click)="goBack('/home')">
          <trelva-svg-icon icon="back--small" /> {{ 'back' | translate }}
        </button>
      }
      <trelva-person-card
        [person]="user()"
        [isChatEnabled]="canChat()"
        (chatWithUser)="chat.with(user().userId)"
      />
      <trelva-profile-menu-group heading="general">
        <trelva-profile-menu-item icon="team--small" menuTitle="teams" route="teams" />
      </trelva-profile-menu-group>
    </trelva-profile-panes>
  `,
  styles: `
    button {
      justify-self: start;
      margin: 0 -12px 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileContainerComponent {
  private readonly store = inject(Store);
  private readonly currentUserId = this.store.selectSignal(selectCurrentUserId);
  private readonly canStartChats = this.store.selectSignal(selectCanStartChats);

  /**
   * A signal, so the card follows when the route moves on to another person while this component
   * stays.
   */
  protected readonly user = routeData<UserProfileDTO>('user');
  protected readonly isLarge = isLargeScreen();
  protected readonly goBack = injectGoBack();
  protected readonly chat = new StartChat();
  /**
   * Three conditions have to hold: chat is on and the viewer is no guest, the profile isn't the
   * viewer's own, and the account is active. For viewer 1, an active person 2 can be written to; a
   * suspended person 2 or the viewer's own profile can't.
   */
  protected readonly canChat = computed(() => {
    const { userId, accountStatus } = this.user();
    // The ids are compared strictly, so both have to be of the same type.
    return this.canStartChats() && userId !== this.currentUserId() && accountStatus === 'ACTIVE';
  });
}

/*
 * Shows a heading above one person, whose avatar and names link to the profile, and offers a
 * button that starts a chat. The parent passes the heading and the person, while two signals from
 * the store decide what the viewer gets: a guest has neither the popover card nor the chat button,
 * and the button also needs chat to be enabled. The card sits in a deferred block, which shows a
 * replacement when its code fails to load.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { RouterLink } from '@angular/router';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectIsChatEnabled, selectIsGuestUser } from '@app/core/store';
import { PopoverViewDirective } from '@app/shared/dialogs/popover-view/popover-view.directive';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { StartChat } from '@app/shared/people/start-chat';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/** Whom to ask: a module's trainer, an event's host. */
@Component({
  selector: 'trelva-learning-contact',
  imports: [
    AvatarComponent,
    MatIconButton,
    MatTooltip,
    MissingCodeComponent,
    PopoverViewDirective,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
    UserInfoCardComponent,
  ],
  template: `
    @let who = person();
    <h2>{{ heading() }}</h2>
    <a
      trelvaPopoverView
      [popoverTrigger]="card"
      [showPopover]="!isGuest()"
      [routerLink]="['/profile', who.userId]"
    >
      <trelva-avatar
        size="medium"
        showText
        isTitleTextStrong
        [logoUrl]="who.avatar?.tiny || who.avatar?.url"
        [titleText]="who.screenName"
        [secondaryText]="who.title"
      />
    </a>
    @if (isChatEnabled() && !isGuest()) {
      @let label = 'start_a_conversation' | translate;
      <button
        matIconButton
        type="button"
        [class.busy]="chat.isStarting()"
        [attr.aria-label]="label"
        [matTooltip]="label"
        (click)="chat.with(who.userId)"
      >
        <trelva-svg-icon icon="chat-user--medium" />
      </button>
    }
    <ng-template #card>
      @defer (on immediate) {
        <trelva-user-info-card [userProfile]="who" />
      } @error {
        <trelva-missing-code />
      }
    </ng-template>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      align-content: start;
      gap: 16px 8px;
    }

    h2 {
      grid-column: 1 / -1;
    }

    a {
      justify-self: start;
      max-width: 100%;
      color: inherit;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearningContactComponent {
  /**
   * Stays above the two signals below, because field initializers run in order and both read it.
   */
  private readonly store = inject(Store);

  /**
   * Rendered without the translate pipe, so the parent has to pass text that is ready to read.
   */
  readonly heading = input.required<string>();
  /**
   * Its user id serves both the profile link and the chat. The picture is the avatar's tiny size,
   * or its plain url when there is no tiny one.
   */
  readonly person = input.required<UserProfileDTO>();

  /**
   * Guests keep the profile link, as only the popover and the chat button depend on this.
   */
  protected readonly isGuest = this.store.selectSignal(selectIsGuestUser);
  protected readonly isChatEnabled = this.store.selectSignal(selectIsChatEnabled);
  /**
   * Gets the person's id on a click; its isStarting sets the busy class on the button.
   */
  protected readonly chat = new StartChat();
}

/*
 * Presents a coaching request as a card: the role of the other person and the time, then that
 * person with avatar and chat button, then the title and description of the review. One input
 * decides whose side the learner is on, and with it both the role named and the person shown.
 * Store signals take the popover and the chat button away from guests, while the link to the
 * profile stays.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { ReviewRatingDTO } from '@app/api/model/review-rating-dto';
import { selectIsChatEnabled, selectIsGuestUser } from '@app/core/store';
import { PopoverViewDirective } from '@app/shared/dialogs/popover-view/popover-view.directive';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { StartChat } from '@app/shared/people/start-chat';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { NgxDatePipe } from '@app/shared/text/pipes/ngx-date.pipe';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/** What is asked, and the other person. */
@Component({
  selector: 'trelva-coaching-review-info',
  imports: [
    AsyncPipe,
    AvatarComponent,
    MatIconButton,
    MissingCodeComponent,
    NgxDatePipe,
    PopoverViewDirective,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
    UserInfoCardComponent,
  ],
  template: `
    @let review = request().review;
    @let user = isMyRequest() ? request().reviewer : review.author;
    @let time = request().submitTime || review.requestTime;
    <p class="details">
      {{ (isMyRequest() ? 'reviewer' : 'requestor') | translate }} ·
      {{ time | ngxDate: 'longDateShortTime' | async }}
    </p>
    <div class="person">
      <a
        trelvaPopoverView
        [popoverTrigger]="card"
        [showPopover]="isLargeScreen() && !isGuestUser()"
        [routerLink]="['/profile', user.userId]"
      >
        <trelva-avatar
          isTruncateText
          showText
          size="medium"
          [logoUrl]="user.avatar?.tiny || user.avatar?.url"
          [titleText]="user.screenName"
        />
      </a>
      @if (isChatEnabled() && !isGuestUser()) {
        <button matIconButton [attr.aria-label]="'chat' | translate" (click)="startChat.with(user.userId)">
          <trelva-svg-icon icon="chat--medium" />
        </button>
      }
    </div>
    <h2>{{ review.title }}</h2>
    <p class="reading">{{ review.description }}</p>

    <ng-template #card>
      @defer (on immediate) {
        <trelva-user-info-card [userProfile]="user" />
      } @error {
        <trelva-missing-code />
      }
    </ng-template>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
      overflow-wrap: anywhere;
    }

    .person {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-block-end: 8px;
    }

    a {
      min-width: 0;
      color: inherit;
    }

    .reading {
      white-space: pre-line;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoachingReviewInfoComponent {
  private readonly store = inject(Store);

  /**
   * Carries the review with its author as well as the reviewer. The time shown is submitTime, or
   * the requestTime of the review as long as submitTime is empty.
   */
  readonly request = input.required<ReviewRatingDTO>();
  /**
   * True means that the viewer asked for the review, so the reviewer is shown; false shows the
   * author of the review as requestor. Swapping the two would show viewers themselves, and the
   * chat button would address the wrong person.
   */
  readonly isMyRequest = input(true);

  /**
   * Chat needs this flag and a viewer who is not a guest; if either fails, the button is not
   * rendered at all.
   */
  protected readonly isChatEnabled = this.store.selectSignal(selectIsChatEnabled);
  protected readonly isGuestUser = this.store.selectSignal(selectIsGuestUser);
  /**
   * The call here yields something the template calls again, so the popover setting can follow the
   * screen size. On a small screen the avatar is a plain link to the profile.
   */
  protected readonly isLargeScreen = isLargeScreen();
  /**
   * Created in a field initializer, which runs in the injection context, so inject() can be used
   * while it is constructed. The template hands it the userId of the person shown.
   */
  protected readonly startChat = new StartChat();
}

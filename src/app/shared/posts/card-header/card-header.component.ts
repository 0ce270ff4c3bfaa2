import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SharedTarget } from '@app/api/model/shared-target';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectIsGuestUser } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { PopoverViewDirective } from '@app/shared/dialogs/popover-view/popover-view.directive';
import { MissingCodeComponent } from '@app/shared/feedback/missing-code.component';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { NewsSharedTargetDisplayComponent } from './news-shared-target-display.component';

/** The head line of a post, an alert or a comment: who wrote it, when and for whom. */
@Component({
  selector: 'trelva-card-header',
  imports: [
    AvatarComponent,
    MissingCodeComponent,
    NewsSharedTargetDisplayComponent,
    PopoverViewDirective,
    RouterLink,
    TranslatePipe,
    UserInfoCardComponent,
  ],
  templateUrl: './card-header.component.html',
  styleUrl: './card-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardHeaderComponent {
  readonly userId = input<number>();
  readonly screenName = input<string>();
  readonly logoUrl = input<string>();
  /** Shown as it is. */
  readonly timestamp = input<string | null>('');
  /** The full date, for the pointer that rests on a timestamp like "2 hours ago". */
  readonly exactTime = input<string | null>();
  readonly shareTarget = input<SharedTarget>();
  readonly isNavigationDisabled = input(false, { transform: booleanAttribute });
  /** A translation key. */
  readonly subTitle = input<string>();
  /** Stands in place of the name. */
  readonly title = input<string>();
  readonly user = input<UserProfileDTO>();
  readonly showPopover = input(true, { transform: booleanAttribute });

  private readonly isGuest = inject(Store).selectSignal(selectIsGuestUser);
  protected readonly showCard = computed(() => this.showPopover() && !!this.user() && !this.isGuest());
}

import { ChangeDetectionStrategy, Component, booleanAttribute, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { RouterLink } from '@angular/router';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { selectCurrentUserId } from '@app/core/store';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ProfileCardHeaderComponent } from '../profile-card-header.component';
import { ProfileOutOfOfficeComponent } from '../profile-out-of-office.component';
import { StartChat } from '../start-chat';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/** The small profile that opens over somebody's name. */
@Component({
  selector: 'trelva-user-info-card',
  imports: [
    MatButton,
    ProfileCardHeaderComponent,
    ProfileOutOfOfficeComponent,
    RouterLink,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './user-info-card.component.html',
  styleUrl: './user-info-card.component.scss',
  // The hover card stays open while the pointer is on an element of this class.
  host: { class: 'popover-container' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserInfoCardComponent {
  readonly userProfile = input<UserProfileDTO | null>();
  readonly hideChatButton = input(false, { transform: booleanAttribute });

  protected readonly currentUserId = inject(Store).selectSignal(selectCurrentUserId);
  protected readonly guestRole = UserProfileDTO.RoleEnum.GUEST_USER;
  protected readonly chat = new StartChat();
}

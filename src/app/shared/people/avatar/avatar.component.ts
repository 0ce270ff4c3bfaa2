import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { MatTooltip } from '@angular/material/tooltip';
import { getInitials } from '@app/core/util/initials';
import { UserService } from '@app/core/session/user/user.service';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

export type AvatarSize = 'tiny' | 'small' | 'medium' | 'large';

/** The round picture of a user, team, company or channel, with the name beside it if wanted. */
@Component({
  selector: 'trelva-avatar',
  imports: [MatTooltip, SvgIconComponent, TranslatePipe],
  templateUrl: './avatar.component.html',
  styleUrl: './avatar.component.scss',
  host: { '[class.has-text]': 'showText()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvatarComponent {
  private readonly injector = inject(Injector);

  readonly titleInitials = input<string | null>();
  readonly titleText = input<string | null>();
  readonly isTitleTextStrong = input(false, { transform: booleanAttribute });
  readonly isTitleLink = input(false, { transform: booleanAttribute });
  readonly secondaryText = input<string | null>();
  readonly showText = input(false, { transform: booleanAttribute });
  readonly logoUrl = input<string | null>();
  readonly isOutOfOffice = input(false, { transform: booleanAttribute });
  readonly size = input<AvatarSize | ''>();
  readonly hasNotification = input(false, { transform: booleanAttribute });
  readonly isCursorPointer = input(true, { transform: booleanAttribute });
  readonly isTruncateText = input(false, { transform: booleanAttribute });
  /** Whose picture it is: one's own is marked with "You". */
  readonly userId = input<number | null>();
  readonly hasBorder = input(false, { transform: booleanAttribute });
  readonly showGuestText = input(false, { transform: booleanAttribute });
  /** For teams that will be deleted; the date comes formatted. */
  readonly showWarningIcon = input(false, { transform: booleanAttribute });
  readonly expiryDate = input<string | null>();

  readonly clicked = output();

  protected readonly initials = computed(
    () => this.titleInitials() || getInitials(this.titleText() ?? '').toUpperCase(),
  );
  /** The same name has the same colour everywhere, also where only its initials are known. */
  protected readonly hue = computed(() =>
    [...this.initials().toUpperCase()].reduce(
      // A step that takes neighbours in the alphabet far from each other.
      (hue, letter) => ((hue + letter.charCodeAt(0)) * 137) % 360,
      0,
    ),
  );
  /** A picture that doesn't load gives way to the initials. */
  protected readonly logo = linkedSignal(() => this.logoUrl() || undefined);
  protected readonly isCurrentUser = computed(() => {
    const userId = this.userId();
    return userId != null && this.injector.get(UserService).isCurrentUserById(userId);
  });
}

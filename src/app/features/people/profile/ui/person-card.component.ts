/*
 * Stacks a person's header, absence notice and contact details in one card, each drawn by a child
 * component. All three read the same person input, and nothing is loaded or stored here. The
 * absence notice exists only while isOutOfOffice is truthy, and a click on chat is passed up as an
 * event, so the parent decides what follows.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { ProfileCardHeaderComponent } from '@app/shared/people/profile-card-header.component';
import { ProfileOutOfOfficeComponent } from '@app/shared/people/profile-out-of-office.component';
import { ProfileDetailsComponent } from './profile-details.component';

/** Who somebody is, whether they are away, and how to reach them. */
@Component({
  selector: 'trelva-person-card',
  imports: [ProfileCardHeaderComponent, ProfileDetailsComponent, ProfileOutOfOfficeComponent],
  template: `
    @let user = person();
    <trelva-profile-card-header
      [class.centred]="!isCompact()"
      [iconSize]="isCompact() ? 'medium' : 'large'"
      [screenName]="user.screenName"
      [logoUrl]="user.avatar?.thumbnail || user.avatar?.url"
      [isGuestUser]="user.role === guest"
      [gender]="user.gender"
      [jobTitle]="user.title"
      [isOutOfOffice]="!!user.isOutOfOffice"
      [isChatEnabled]="isChatEnabled()"
      (chatWithUser)="chatWithUser.emit()"
    />
    @if (user.isOutOfOffice) {
      <trelva-profile-out-of-office
        [startDate]="user.outOfOfficeStart"
        [endDate]="user.outOfOfficeEnd"
        [message]="user.outOfOfficeMessage"
      />
    }
    <trelva-profile-details
      [email]="user.email"
      [phoneNumber]="user.phoneNumber"
      [dateOfBirth]="user.dateOfBirth"
      [locations]="user.locations"
      [country]="user.country"
      [profileDescription]="user.profileDescription"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
    }

    .centred {
      flex-direction: column;
      text-align: center;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonCardComponent {
  /**
   * Partial, so a caller may pass a person with fields missing: most of them go to the children as
   * undefined, and a missing isOutOfOffice becomes false through the double negation.
   */
  readonly person = input.required<Partial<UserProfileDTO>>();
  readonly isChatEnabled = input(false);
  /** Leaves room for a long menu below it. */
  readonly isCompact = input(false, { transform: booleanAttribute });
  /**
   * Carries no payload, because the parent already holds the person it passed in.
   */
  readonly chatWithUser = output();

  /**
   * A template reaches only members of its class, not an imported enum, so the role it compares
   * with is kept as a field.
   */
  protected readonly guest = UserProfileDTO.RoleEnum.GUEST_USER;
}

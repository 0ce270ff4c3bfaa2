/*
 * Shows how people appear in profile headers, out of office notes, info cards and contact lists.
 * Three fixed profiles with different gaps in their data feed the cards and the list, while the
 * headers and the note take their values straight from the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { ContactListItemComponent } from '@app/shared/people/contact-list-item/contact-list-item.component';
import { ProfileCardHeaderComponent } from '@app/shared/people/profile-card-header.component';
import { ProfileOutOfOfficeComponent } from '@app/shared/people/profile-out-of-office.component';
import { UserInfoCardComponent } from '@app/shared/people/user-info-card/user-info-card.component';
import { PICTURE } from '../samples';
import { StateComponent } from '../state.component';

/**
 * The profile with the most contact data: title, picture, email and phone number. The overlong
 * email tests how narrow cards deal with a text that hardly breaks.
 */
const PRIYA: UserProfileDTO = {
  userId: 7,
  screenName: 'Priya Nair',
  title: 'Barista',
  avatar: { mediaUUID: 'priya', url: PICTURE },
  email: 'priya.nair.with.a.very.long.address@harbourandpine.example',
  phoneNumber: '+41 44 555 01 23',
};

/**
 * The three headers differ in icon size, picture and job title, so the fallbacks can be compared.
 * In the contact list only the first entry has chat enabled, matching the info cards, where the
 * guest's chat button is hidden.
 */
@Component({
  selector: 'trelva-profiles-showcase',
  imports: [
    ContactListItemComponent,
    ProfileCardHeaderComponent,
    ProfileOutOfOfficeComponent,
    StateComponent,
    UserInfoCardComponent,
  ],
  template: `
    <trelva-state name="profile header">
      <trelva-profile-card-header
        gender="FEMALE"
        isChatEnabled
        jobTitle="Barista"
        screenName="Priya Nair"
        [logoUrl]="picture"
      />
      <trelva-profile-card-header
        gender="MALE"
        iconSize="medium"
        isGuestUser
        isOutOfOffice
        screenName="Marc Dubois"
      />
      <trelva-profile-card-header iconSize="small" jobTitle="Shop lead" screenName="Sofia Ferreira" />
    </trelva-state>
    <trelva-state name="out of office">
      <trelva-profile-out-of-office
        startDate="2026-11-03T00:00:00Z"
        endDate="2026-11-14T00:00:00Z"
        message="Back in two weeks. Luca stands in for me."
      />
    </trelva-state>
    <trelva-state name="info card: somebody, a guest who is away, oneself">
      <trelva-user-info-card [userProfile]="priya" />
      <trelva-user-info-card hideChatButton [userProfile]="guest" />
      <trelva-user-info-card [userProfile]="me" />
    </trelva-state>
    <trelva-state name="in a list of contacts, with and without chat">
      <trelva-contact-list-item isChatEnabled [contact]="priya" />
      <trelva-contact-list-item [contact]="guest" />
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilesShowcase {
  protected readonly picture = PICTURE;
  protected readonly priya = PRIYA;
  /**
   * Has a guest role and an absence but no picture, title or email, so the card has to cope
   * without them. The dates are midnight in UTC, which is still the evening before in time zones
   * behind it.
   */
  protected readonly guest: UserProfileDTO = {
    userId: 8,
    screenName: 'Marc Dubois',
    role: 'ROLE_GUEST_USER',
    isOutOfOffice: true,
    outOfOfficeStart: '2026-11-03T00:00:00Z',
    outOfOfficeEnd: '2026-11-14T00:00:00Z',
    phoneNumber: '+33 1 55 55 01 23',
  };
  /**
   * Shown as the user's own card. It has an email but no phone number, the reverse of the guest.
   */
  protected readonly me: UserProfileDTO = {
    userId: 1,
    screenName: 'Elena Marti',
    email: 'elena@example.com',
  };
}

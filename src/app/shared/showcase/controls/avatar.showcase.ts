/*
 * Lays out the avatar in its variants, grouped into named states, to compare them by eye. There is
 * no logic: the template loops over two constant lists and sets the remaining combinations by
 * hand. The same sample picture serves wherever one should load, so differences come from the
 * other inputs.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { PICTURE } from '../samples';
import { StateComponent } from '../state.component';

/**
 * The loops pair each size with and without a picture, ten avatars in the first state. Among the
 * marks, one `logoUrl` leads nowhere on purpose, to show what is left when a picture fails to
 * load.
 */
@Component({
  selector: 'trelva-avatar-showcase',
  imports: [AvatarComponent, StateComponent],
  template: `
    <trelva-state name="sizes">
      @for (size of sizes; track size) {
        <trelva-avatar titleText="Nina Baumann" [size]="size" />
        <trelva-avatar titleText="Nina Baumann" [logoUrl]="picture" [size]="size" />
      }
    </trelva-state>
    <trelva-state name="names">
      @for (name of names; track name) {
        <trelva-avatar [titleText]="name" />
      }
      <trelva-avatar titleInitials="+3" />
    </trelva-state>
    <trelva-state name="with text">
      <trelva-avatar showText titleText="Luca Bianchi" secondaryText="Head of roasting" />
      <trelva-avatar showText isTitleTextStrong titleText="Luca Bianchi" [logoUrl]="picture" />
      <trelva-avatar showText isTitleLink titleText="Luca Bianchi" />
      <trelva-avatar showText showGuestText titleText="Marc Dubois" />
      <trelva-avatar showText titleText="Elena Marti" [userId]="1" />
      <trelva-avatar showText size="medium" titleText="Priya Nair" secondaryText="Barista" />
      <trelva-avatar showText size="large" titleText="Priya Nair" secondaryText="Barista" />
    </trelva-state>
    <trelva-state name="out of office">
      @for (size of sizes; track size) {
        <trelva-avatar isOutOfOffice titleText="Elena Marti" [size]="size" />
      }
      <trelva-avatar isOutOfOffice size="medium" titleText="Elena Marti" [logoUrl]="picture" />
      <trelva-avatar isOutOfOffice hasNotification titleText="Elena Marti" />
    </trelva-state>
    <trelva-state name="marks">
      <trelva-avatar hasNotification titleText="Elena Marti" />
      <trelva-avatar hasBorder titleText="Elena Marti" />
      <trelva-avatar hasBorder titleText="Elena Marti" [logoUrl]="picture" />
      <trelva-avatar showWarningIcon titleText="Old team" />
      <trelva-avatar showWarningIcon showText expiryDate="3 Nov 2026" titleText="Old team" />
      <trelva-avatar titleText="Broken picture" logoUrl="/no-such-picture.png" />
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class AvatarShowcase {
  protected readonly picture = PICTURE;
  /**
   * `as const` keeps the literal types; as plain strings they wouldn't fit an input that takes
   * only certain sizes.
   */
  protected readonly sizes = ['tiny', 'small', '', 'medium', 'large'] as const;
  /**
   * Names that are hard to shorten: lower case with a hyphen and an apostrophe, a single word, an
   * emoji joined from several code points, right-to-left script, Chinese characters, and one with
   * no letter at all. The loop tracks by the name itself, so an added one should differ from the
   * rest.
   */
  protected readonly names = [
    'Nina Baumann',
    'anna-lena o’brien',
    'Cher',
    '👩‍🍳 Kitchen team',
    'محمد علي',
    '李 小龙',
    '(!)',
    '',
  ];
}

/*
 * Lists the links from one's own profile in two groups, general pages and settings. The parent
 * passes in what depends on the user, and the width of the screen decides about feedback. The
 * items carry route names such as `edit` or `away`, which have to match the child routes of the
 * page that holds this menu. The host has no box of its own, so both groups take part directly in
 * the layout of the parent.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { ProfileMenuGroupComponent } from '../../profile/ui/profile-menu-group.component';
import { ProfileMenuItemComponent } from '../../profile/ui/profile-menu-item.component';

/** The pages of one's own profile. */
@Component({
  selector: 'trelva-profile-menu',
  imports: [ProfileMenuGroupComponent, ProfileMenuItemComponent],
  template: `
    <trelva-profile-menu-group heading="general">
      <trelva-profile-menu-item icon="team--small" menuTitle="teams" route="teams" />
      @if (learningTimeTrackerEnabled()) {
        <trelva-profile-menu-item
          icon="time-tracker--small"
          menuTitle="learning_time_tracker"
          route="tracker"
        />
      }
      @if (!isLarge()) {
        <trelva-profile-menu-item icon="feedback--small" menuTitle="feedback" route="feedback" />
      }
    </trelva-profile-menu-group>
    <trelva-profile-menu-group heading="settings">
      <trelva-profile-menu-item icon="edit--small" menuTitle="edit_profile" route="edit" />
      <trelva-profile-menu-item icon="out-of-office--small" menuTitle="out_of_office" route="away" />
      <trelva-profile-menu-item icon="password--small" menuTitle="change_password" route="change-password" />
      <trelva-profile-menu-item
        icon="language--small"
        menuTitle="language"
        route="language"
        [subtitle]="selectedLanguage()"
      />
      <trelva-profile-menu-item icon="notification--small" menuTitle="notifications" route="notifications" />
    </trelva-profile-menu-group>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileMenuComponent {
  /**
   * Subtitle of the language item; undefined while no supported language matches.
   */
  readonly selectedLanguage = input<string>();
  /**
   * Off by default, so the tracker stays hidden unless the parent turns it on. This hides the link
   * only and doesn't close the route.
   */
  readonly learningTimeTrackerEnabled = input(false);

  /**
   * Feedback is offered here only while this is false.
   */
  protected readonly isLarge = isLargeScreen();
}

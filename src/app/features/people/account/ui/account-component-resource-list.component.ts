/*
 * Lists the links to the company's contacts and external links under one heading, and adds
 * feedback on screens that aren't large. The items carry only route names, which have to match the
 * child routes of the company's page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { isLargeScreen } from '@app/shared/layout/breakpoints';
import { ProfileMenuGroupComponent } from '../../profile/ui/profile-menu-group.component';
import { ProfileMenuItemComponent } from '../../profile/ui/profile-menu-item.component';

/** The pages of the company's profile. */
@Component({
  selector: 'trelva-account-component-resource-list',
  imports: [ProfileMenuGroupComponent, ProfileMenuItemComponent],
  template: `
    <trelva-profile-menu-group heading="resources">
      <trelva-profile-menu-item icon="contact-book--s" menuTitle="contacts" route="contacts" />
      <trelva-profile-menu-item icon="link--small" menuTitle="external_links" route="external" />
      @if (!isLarge()) {
        <trelva-profile-menu-item icon="feedback--small" menuTitle="feedback" route="feedback" />
      }
    </trelva-profile-menu-group>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountComponentResourceListComponent {
  /**
   * Called as a signal in the template, so the feedback item comes and goes with the width.
   */
  protected readonly isLarge = isLargeScreen();
}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LinkSwitchComponent, SwitchLink } from '@app/shared/layout/link-switch.component';

/** The switch between the two halves of the account area. */
@Component({
  selector: 'trelva-account-toggle-menu',
  imports: [LinkSwitchComponent],
  template: '<trelva-link-switch [links]="links" />',
  // As high as the header of the page beside it.
  styles: `
    @media (min-width: 1194px) {
      :host {
        padding-block: 1px 9px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountToggleMenuComponent {
  protected readonly links: SwitchLink[] = [
    { text: 'my_profile', link: '../my-profile' },
    { text: 'company_profile', link: '../company-profile' },
  ];
}

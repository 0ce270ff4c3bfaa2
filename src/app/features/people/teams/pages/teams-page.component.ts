/*
 * Puts a switch with three links above a router outlet, so that the list, the hierarchy and the
 * chats share one frame while the router exchanges the view below.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LinkSwitchComponent, SwitchLink } from '@app/shared/layout/link-switch.component';

/** The frame of the three views of the teams. */
@Component({
  selector: 'trelva-teams-page',
  imports: [LinkSwitchComponent, RouterOutlet],
  template: `
    <trelva-link-switch [links]="links" />
    <div><router-outlet /></div>
  `,
  styles: `
    trelva-link-switch {
      margin: var(--page-padding) var(--page-padding) 0;

      @media (min-width: 1194px) {
        width: fit-content;
        margin-block: 24px -12px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamsPageComponent {
  /**
   * The link values match the child paths in teamsRoutes, so a path renamed there must be renamed
   * here too.
   */
  protected readonly links: SwitchLink[] = [
    { text: 'teams', link: 'list' },
    { text: 'team_hierarchy', link: 'hierarchy' },
    { text: 'team_chats', link: 'chats' },
  ];
}

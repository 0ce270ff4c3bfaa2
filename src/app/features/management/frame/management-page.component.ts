/*
 * Sets the management menu beside a router outlet for the chosen page. The outlet's events keep
 * hasPage up to date, and when no page is open and the menu has no entries either, an empty view
 * takes the place.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { ManagementMenuComponent } from './management-menu.component';

/** The frame of all management pages. They scroll with the shell's page area, which keeps their place. */
@Component({
  selector: 'trelva-management-page',
  imports: [EmptyViewComponent, ManagementMenuComponent, RouterOutlet],
  template: `
    <trelva-management-menu #menu />
    <div class="beside-menu">
      <router-outlet (activate)="hasPage.set(true)" (deactivate)="hasPage.set(false)" />
      @if (!hasPage() && !menu.entries().length) {
        <trelva-empty-view
          icon="illus-folder-group--xlg.svg"
          captionTitle="nothing_to_manage"
          caption="nothing_to_manage_text"
        />
      }
    </div>
  `,
  host: { class: 'with-side-menu' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ManagementPageComponent {
  /**
   * False as well while the bare address waits for its redirect, but then the menu has entries and
   * the empty view stays away.
   */
  protected readonly hasPage = signal(false);
}

import { EnvironmentInjector, Injectable, afterNextRender, inject } from '@angular/core';
import { appendToPage } from '@app/shared/layout/append-to-page';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';

export interface MenuEntry {
  /** A translation key, or a text that is translated already. */
  text: string;
  icon?: IconName;
  /** Where it leads, or what it does. */
  link?: string | readonly (string | number)[];
  queryParams?: Record<string, string | number>;
  run?: () => void;
  isDanger?: boolean;
  isDisabled?: boolean;
  /** For a choice of one, which the menu marks. */
  isChosen?: boolean;
  /** A line sets it off from the entries above. */
  startsGroup?: boolean;
}

/** `mayEdit && { text: 'edit', … }` offers an entry under a condition. */
export type MenuEntries = readonly (MenuEntry | false | undefined)[];

/**
 * Opens a menu at the element that asks for it. Lists have a menu at every row and few are ever opened,
 * so there is nothing of it on the page before.
 * Three dots are a `<trelva-menu-button>`; any other button:
 *
 *     <button matIconButton aria-haspopup="menu" (click)="menus.open($event.currentTarget, entries())">…</button>
 */
@Injectable({ providedIn: 'root' })
export class MenuService {
  private readonly injector = inject(EnvironmentInjector);
  private isOpening = false;

  async open(origin: EventTarget | null, entries: MenuEntries): Promise<void> {
    // The second half of a double click comes before the menu covers the button.
    if (this.isOpening) {
      return;
    }
    this.isOpening = true;
    try {
      const { OpenMenuComponent } = await import('./open-menu.component');
      appendToPage(this.injector, OpenMenuComponent, {
        // What a small screen keeps in a menu is out of sight: the button of that menu takes its place.
        origin: (origin as Element | null)?.closest('.kept-in-menu')?.nextElementSibling ?? origin,
        entries: entries.filter(entry => !!entry),
      });
    } finally {
      afterNextRender(() => (this.isOpening = false), { injector: this.injector });
    }
  }
}

/*
 * Draws one router link per entry and keeps no selection of its own: the router's active state
 * gives the current link its class and its `aria-current`. Each link sends the same marker along
 * as navigation info.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { TextKey } from '@app/core/language/text-key';
import { ANEW } from '@app/core/util/open-anew';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * One choice of the switch. Its `link` also identifies it in the template's loop, so no two
 * entries of a switch should share one.
 */
export interface SwitchLink {
  text: TextKey;
  /**
   * Starts with a slash unless it is meant relative to the current route. Matching is by subset:
   * at `/a/b`, links to `/a` and `/a/b` would both be marked.
   */
  link: string;
}

/**
 * A switch between pages. It follows the address, so it stays right when leaving a page is declined. Whoever
 * presses the open one wants to see what is new on it.
 */
@Component({
  selector: 'trelva-link-switch',
  imports: [RouterLink, RouterLinkActive, TranslatePipe],
  template: `
    @for (entry of links(); track entry.link) {
      <a routerLinkActive="current" ariaCurrentWhenActive="page" [info]="anew" [routerLink]="entry.link">
        {{ entry.text | translate }}
      </a>
    }
  `,
  styles: `
    :host {
      display: flex;
      padding: 2px;
      border-radius: 10px;
      background: color-mix(in srgb, var(--mat-sys-outline-variant) 60%, transparent);
    }

    a {
      display: grid;
      flex: 1 1 auto;
      place-items: center;
      padding: 7px 12px;
      border-radius: 8px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-large);
      text-align: center;

      &:hover {
        color: var(--mat-sys-on-surface);
        text-decoration: none;
      }
    }

    .current {
      background: var(--mat-sys-surface);
      box-shadow: var(--mat-sys-level1);
      color: var(--mat-sys-primary);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkSwitchComponent {
  readonly links = input.required<readonly SwitchLink[]>();

  /**
   * A template sees only members of its class, hence this field for the imported constant.
   */
  protected readonly anew = ANEW;
}

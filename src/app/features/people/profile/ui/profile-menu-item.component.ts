/*
 * Draws one link of a profile's menu: icon, title, optional further text and an arrow. The router
 * decides whether the row is current. RouterLinkActive then sets the class that recolours row and
 * icon, and aria-current for screen readers, so no state is kept here.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { TextKey } from '@app/core/language/text-key';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A row of a profile's menu. */
@Component({
  selector: 'trelva-profile-menu-item',
  imports: [RouterLink, RouterLinkActive, SvgIconComponent, TranslatePipe],
  template: `
    <a routerLinkActive="current" ariaCurrentWhenActive="page" [routerLink]="route()">
      <span class="pill"><trelva-svg-icon [icon]="icon()" /></span>
      <span class="title">{{ menuTitle() | translate }}</span>
      @if (subtitle(); as subtitle) {
        <span class="details">{{ subtitle }}</span>
      }
      <trelva-svg-icon class="next" icon="next--medium" size="small" />
    </a>
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 6px 8px;
      border-radius: 8px;
      color: inherit;

      &:hover {
        background: var(--hover-ground);
        text-decoration: none;
      }

      &.current {
        background: var(--mat-sys-primary-container);
        color: var(--mat-sys-on-primary-container);
      }
    }

    .pill {
      display: grid;
      flex: none;
      place-items: center;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--mat-sys-surface-variant);

      .current & {
        background: var(--mat-sys-surface);
      }
    }

    .title {
      flex: 1;
      font: var(--mat-sys-label-large);
    }

    .next {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileMenuItemComponent {
  /**
   * Shown in the round pill, which changes its ground on the current row to stand out from the
   * row's own colour.
   */
  readonly icon = input.required<IconName>();
  /**
   * A translation key, unlike the subtitle, which is shown as it comes.
   */
  readonly menuTitle = input.required<TextKey>();
  /**
   * Must arrive in its final wording. Undefined or an empty string leaves the element out
   * altogether.
   */
  readonly subtitle = input<string>();
  /** Relative to the page around it. */
  readonly route = input.required<string>();
}

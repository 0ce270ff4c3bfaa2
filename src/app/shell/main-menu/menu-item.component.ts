/*
 * Draws one menu entry as a link with icon, title and unread dot. The parent says whether it is
 * active; from that follow the icon, the dot, aria-current and the address.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { PlainLinkDirective } from '@app/shared/layout/plain-link.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuEntry } from './menu-entries';

@Component({
  selector: 'trelva-menu-item',
  imports: [PlainLinkDirective, SvgIconComponent, TranslatePipe],
  template: `
    <a
      [trelvaPlainLink]="target()"
      [class.active]="isActive()"
      [attr.aria-current]="isActive() ? 'page' : null"
    >
      <span class="icon">
        <trelva-svg-icon [icon]="isActive() ? entry().activeIcon : entry().icon" />
        @if (hasDot()) {
          <span class="unread-dot"></span>
        }
      </span>
      <span class="title">{{ entry().title | translate }}</span>
      @if (hasDot()) {
        <span class="visually-hidden">, {{ 'unread' | translate }}</span>
      }
    </a>
  `,
  styleUrl: './menu-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuItemComponent {
  readonly #router = inject(Router);

  readonly entry = input.required<MenuEntry>();
  readonly isActive = input(false);

  /**
   * The open entry shows no dot, even though its marker remains until the server has answered.
   */
  protected readonly hasDot = computed(() => this.entry().hasNotification && !this.isActive());
  /**
   * With staysWhenActive the active link points at the address already open: on /messages/12 a
   * click keeps the conversation instead of returning to /messages. The link gets null if no
   * navigation has succeeded yet.
   */
  protected readonly target = computed(() =>
    this.isActive() && this.entry().staysWhenActive
      ? (this.#router.lastSuccessfulNavigation()?.finalUrl?.toString() ?? null)
      : this.entry().route,
  );
}

import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuEntries, MenuService } from './menu.service';

/** The three dots of a row or a card, with what can be done to it. */
@Component({
  selector: 'trelva-menu-button',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matIconButton
      type="button"
      aria-haspopup="menu"
      [attr.aria-label]="(name() ? 'actions_for' : 'more_actions') | translate: { name: name() }"
      (click)="menus.open($event.currentTarget, entries())"
    >
      <trelva-svg-icon [icon]="icon()" />
    </button>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuButtonComponent {
  protected readonly menus = inject(MenuService);

  readonly entries = input.required<MenuEntries>();
  /** What the menu is about: tells the buttons of a list apart for screen readers. */
  readonly name = input<string>();
  /** The rows of tables take the small one. */
  readonly icon = input<IconName>('more-action--medium');
}

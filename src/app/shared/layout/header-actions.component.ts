/*
 * Renders the projected buttons once and keeps them in the DOM at every screen size. On small
 * screens a class hides them and a menu button appears. Pressing that button turns the hidden
 * elements into menu entries, and choosing an entry clicks its original, so handlers and links are
 * written only once.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MenuService } from '@app/shared/dialogs/menu/menu.service';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { isLargeScreen } from './breakpoints';

/**
 * The text buttons of a page header. On small screens they go into one menu, and only the filled button
 * stays beside it:
 *
 *     <trelva-header-actions>
 *       <button matButton (click)="export()">…</button>
 *       <button matButton (click)="import()">…</button>
 *     </trelva-header-actions>
 *     <a matButton="filled" routerLink="create">…</a>
 */
@Component({
  selector: 'trelva-header-actions',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <div #buttons [class.kept-in-menu]="!isLarge()"><ng-content /></div>
    @if (!isLarge()) {
      <button
        matIconButton
        type="button"
        aria-haspopup="menu"
        [attr.aria-label]="'more_actions' | translate"
        (click)="open($event.currentTarget, buttons)"
      >
        <trelva-svg-icon icon="more-action--medium" />
      </button>
    }
  `,
  styles: `
    :host,
    div {
      display: contents;
    }

    .kept-in-menu {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderActionsComponent {
  private readonly menus = inject(MenuService);
  protected readonly isLarge = isLargeScreen();

  protected open(origin: EventTarget | null, buttons: HTMLElement): void {
    // Read afresh at each opening, so texts and disabled states are those of the moment.
    // `textContent` also works on elements that aren't displayed, where `innerText` would depend
    // on layout.
    const entries = [...buttons.querySelectorAll<HTMLElement>('a, button')].map(button => ({
      text: button.textContent.trim(),
      isDanger: button.matches('.danger'),
      isDisabled: button.matches(':disabled'),
      // A scripted click reaches an element under `display: none` too, so hiding the originals
      // doesn't silence them.
      run: () => button.click(),
    }));
    void this.menus.open(origin, entries);
  }
}

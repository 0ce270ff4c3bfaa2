/*
 * Draws the header button for the contacts and keeps no state of its own. A click asks the
 * injected HeaderSide to toggle 'contacts'; the highlight and aria-expanded both read its
 * isOpen(), so they can't contradict each other.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderTooltipComponent } from './header-tooltip.component';
import { HeaderSide } from '../header-side/header-side';

/** Opens and closes the contacts beside the current page. */
@Component({
  selector: 'trelva-contacts',
  imports: [HeaderTooltipComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-header-tooltip [text]="'contact_list' | translate">
      <button
        matIconButton
        type="button"
        [class.active]="drawer.isOpen()"
        [attr.aria-label]="'contact_list' | translate"
        [attr.aria-expanded]="drawer.isOpen()"
        (click)="drawer.toggle('contacts')"
      >
        <trelva-svg-icon icon="contacts--medium" />
      </button>
    </trelva-header-tooltip>
  `,
  styles: `
    :host {
      display: flex;
    }

    .active {
      background: var(--mat-sys-primary);
      --mat-icon-button-icon-color: var(--mat-sys-on-primary);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactsToggleComponent {
  /**
   * Protected rather than private because the template reads it. The click only calls toggle():
   * the look of the button follows what isOpen() says afterwards, not the click itself.
   */
  protected readonly drawer = inject(HeaderSide);
}

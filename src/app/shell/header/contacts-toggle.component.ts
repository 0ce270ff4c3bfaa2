import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderSide } from '../header-side/header-side';

/** Opens and closes the contacts beside the current page. */
@Component({
  selector: 'trelva-contacts',
  imports: [MatIconButton, MatTooltip, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matIconButton
      type="button"
      [class.active]="drawer.isOpen()"
      [attr.aria-label]="'contact_list' | translate"
      [attr.aria-expanded]="drawer.isOpen()"
      [matTooltip]="'contact_list' | translate"
      (click)="drawer.toggle('contacts')"
    >
      <trelva-svg-icon icon="contacts--medium" />
    </button>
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
  protected readonly drawer = inject(HeaderSide);
}

/*
 * Shows the contact list as a side panel under a header that can close it. The header's `exited`
 * event goes straight to the injected `HeaderSide`, which shuts the drawer, and the chat flag from
 * the store reaches the list as an input. The component holds no state of its own, so opening it
 * again needs no reset.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { selectIsChatEnabled } from '@app/core/store';
import { ContactListComponent } from '@app/shared/people/contact-list/contact-list.component';
import { HeaderSide } from '@app/shell/header-side/header-side';
import { Store } from '@ngrx/store';
import { PanelHeaderComponent } from '../ui/panel-header.component';

/** The contacts beside whichever page is open. */
@Component({
  selector: 'trelva-contacts-drawer-container',
  imports: [ContactListComponent, PanelHeaderComponent],
  template: `
    <trelva-panel-header exit="close" text="contacts" (exited)="drawer.close()" />
    <trelva-contact-list isSideView [isChatEnabled]="isChatEnabled()" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 8px;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactsDrawerContainerComponent {
  protected readonly drawer = inject(HeaderSide);
  protected readonly isChatEnabled = inject(Store).selectSignal(selectIsChatEnabled);
}

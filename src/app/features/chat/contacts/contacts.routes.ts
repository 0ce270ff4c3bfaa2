/*
 * Puts the contacts drawer at the empty path below whichever route loads these.
 */
import { Routes } from '@angular/router';
import { ContactsDrawerContainerComponent } from './contacts-drawer-container.component';

export const contactsRoutes: Routes = [{ path: '', component: ContactsDrawerContainerComponent }];

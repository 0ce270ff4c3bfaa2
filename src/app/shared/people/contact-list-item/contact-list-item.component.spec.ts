/*
 * Checks that a click on a contact opens the profile and drops the `header-side` outlet from the
 * address. The contacts are opened in that outlet first, so that there is something to close.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EmptyPage, setUpClient } from '@testing/client';
import { ContactListItemComponent } from './contact-list-item.component';

describe('ContactListItemComponent', () => {
  it('leads to the profile and closes the list beside the page', async () => {
    setUpClient({ routes: [{ path: 'contacts', outlet: 'header-side', component: EmptyPage }] });
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/home(header-side:contacts)');
    const fixture = TestBed.createComponent(ContactListItemComponent);
    fixture.componentRef.setInput('contact', { userId: 7, screenName: 'Ann' });
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    // Chat is off by default, which leaves the link as the only control.
    expect(host.querySelectorAll('button')).toHaveLength(0);
    host.querySelector('a')!.click();
    // Navigation is asynchronous. An outlet that stayed open would show in brackets after the path
    // and fail the comparison.
    await vi.waitFor(() => expect(router.url).toBe('/profile/7'));
  });
});

/*
 * Checks the way from a contact to the profile with the providers spelled out here: a fake server,
 * the root store, the router and translations. The routes include the `header-side` outlet, which
 * is open before the click and has to be gone after it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { provideRootStore } from '@app/core/store/root-store';
import { provideTranslateService } from '@ngx-translate/core';
import { FakeServer } from '../../../../testing/fake-server';
import { ContactListItemComponent } from './contact-list-item.component';

/**
 * Stands in for every page, since only the address matters here.
 */
@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class EmptyPage {}

describe('ContactListItemComponent', () => {
  it('leads to the profile and closes the list beside the page', async () => {
    // The `**` route takes `/home` and `/profile/7`; without it both navigations would fail for
    // want of a match. It comes last because the router takes the first route that fits.
    TestBed.configureTestingModule({
      providers: [
        new FakeServer().provide(),
        provideRootStore(),
        provideRouter([
          { path: 'contacts', outlet: 'header-side', component: EmptyPage },
          { path: '**', component: EmptyPage },
        ]),
        provideTranslateService(),
      ],
    });
    const router = TestBed.inject(Router);
    // The brackets open `contacts` in the named outlet beside the main page.
    await router.navigateByUrl('/home(header-side:contacts)');
    const fixture = TestBed.createComponent(ContactListItemComponent);
    fixture.componentRef.setInput('contact', { userId: 7, screenName: 'Ann' });
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    expect(host.querySelectorAll('button')).toHaveLength(0);
    host.querySelector('a')!.click();
    await vi.waitFor(() => expect(router.url).toBe('/profile/7'));
  });
});

/*
 * Renders breadcrumbs, category cards and a learner's card together in one host page, and checks
 * what they show and where they lead. The host's signals drive the learner's card, while its
 * counter records clicks that get through to the link around that card. Each test starts with
 * `setup`, which opens an address before it creates the host.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { CurrentEnterpriseActions } from '@app/core/store';
import { Store } from '@ngrx/store';
import { setUpClient } from '@testing/client';
import { BreadcrumbsComponent } from '../breadcrumbs.component';
import { CategoryCardComponent } from '../category-card.component';
import { LearnersCardComponent } from './learners-card.component';

@Component({
  imports: [BreadcrumbsComponent, CategoryCardComponent, LearnersCardComponent],
  template: `
    <trelva-breadcrumbs
      mainTitle="main_categories"
      mainUrlSegment="/game"
      subUrlSegment="/game/category"
      [parents]="[{ id: 3, title: 'Coffee' }]"
    />
    <trelva-category-card title="Beans" [id]="4" />
    <trelva-category-card title="Machines" containsSubCategory urlSegment="/game/category" [id]="5" />
    <a href="#" (click)="opened = opened + 1">
      <trelva-learners-card
        contentPath="/learn/modules/1/about"
        [spinnerValue]="progress()"
        [showLockIcon]="locked()"
      />
    </a>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Host {
  /**
   * Undefined stands for no progress at all, which the card treats differently from 0.
   */
  readonly progress = signal<number | undefined>(undefined);
  readonly locked = signal(false);
  /**
   * Grows with each click that bubbles up to the link around the card.
   */
  opened = 0;
}

describe('cards of the learning pages', () => {
  // Shared by the tests of this block and handed out as the clipboard's `write`. A test sets its
  // outcome before it presses the share button.
  const write = vi.fn();

  async function setup(address = '/') {
    setUpClient({
      providers: [{ provide: ShellPluginsService, useValue: { getClipboard: () => ({ write }) } }],
    });
    // Comes before the host is created, so the links are first rendered with the address and its
    // query in place.
    await TestBed.inject(Router).navigateByUrl(address);
    const fixture = TestBed.createComponent(Host);
    await fixture.whenStable();
    return { fixture, host: fixture.componentInstance, element: fixture.nativeElement as HTMLElement };
  }

  it('lead into the tree and back, and keep the query', async () => {
    const { element } = await setup('/?mode=all');
    const links = [...element.querySelectorAll('trelva-breadcrumbs a, trelva-category-card a')];
    // In document order: two breadcrumbs, then two cards. Only the cards carry `mode=all` along.
    // The card without a `urlSegment` leads to its bare id, `/4`.
    expect(links.map(link => link.getAttribute('href'))).toEqual([
      '/game',
      '/game/category/3',
      '/4?mode=all',
      '/game/category/5?mode=all',
    ]);
  });

  // The second row guards the zero: progress 0 still shows the ring. In the third the lock takes
  // the ring's place, although progress is 0.5.
  it.each([
    [undefined, false, ''],
    [0, false, 'trelva-progress-spinner'],
    [0.5, true, '.lock'],
  ])('show progress %s, locked %s, as "%s"', async (progress, locked, mark) => {
    const { fixture, host, element } = await setup();
    host.progress.set(progress);
    host.locked.set(locked);
    await fixture.whenStable();
    // Collects whichever marks are present, so a ring and a lock together would join to
    // `trelva-progress-spinner,.lock` and fail.
    const marks = ['trelva-progress-spinner', '.lock'].filter(selector => element.querySelector(selector));
    expect(marks.join()).toBe(mark);
  });

  it('copy their address without opening, once the company has one', async () => {
    const { fixture, host, element } = await setup();
    const share = () => element.querySelector<HTMLElement>('trelva-content-share-link button');
    // Looked up in the whole document, because a snack bar opens in an overlay outside the host's
    // element.
    const notice = () => document.querySelector('trelva-snack-bar-notification .message')?.textContent;
    expect(share()).toBeNull();
    const enterprise = { frontendUrl: 'https://acme.example' };
    TestBed.inject(Store).dispatch(CurrentEnterpriseActions.setCurrentEnterpriseData({ enterprise }));
    await fixture.whenStable();

    write.mockResolvedValue(undefined);
    share()!.click();
    // The notice follows the clipboard's promise, so it has to be waited for.
    await vi.waitFor(() => expect(notice()).toBe('copy_link_success'));
    expect(write).toHaveBeenCalledWith({ string: 'https://acme.example/learn/modules/1/about' });

    write.mockRejectedValue(new Error('denied'));
    share()!.click();
    await vi.waitFor(() => expect(notice()).toBe('copy_link_fail'));
    // Covers both presses, the successful and the failed one: neither click reached the
    // surrounding link.
    expect(host.opened).toBe(0);
  });
});

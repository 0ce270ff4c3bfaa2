/*
 * Drives `UnreadFlags` both directly and through the event bus, with a fresh client for each test.
 * The cases cover when a mark is held back because the user is already looking at the section,
 * under which names an account is found, and how the page's icon follows the flags.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { UnreadSection } from '@app/core/events/bus-event';
import { EventBusService } from '@app/core/events/event-bus.service';
import { setUpClient } from '@testing/client';
import { UnreadFlags } from './unread-flags.service';

/**
 * Her e-mail address differs from her username, so marking her fills two separate keys.
 */
const ANN = { userId: 1, username: 'Ann', screenName: 'Ann', companyId: 'acme', email: 'ann@acme.example' };

describe('The unread flags', () => {
  let flags: UnreadFlags;

  beforeEach(() => {
    setUpClient();
    flags = TestBed.inject(UnreadFlags);
  });

  afterEach(() => vi.restoreAllMocks());

  // Columns: section, company, open address, visibility, and whether the flag is set. A hidden
  // page matters to `CHAT` alone: `NEWS` stays unmarked on `/home` even then. For `birch` the open
  // page doesn't count, as that account isn't the current one.
  it.each<[UnreadSection, string, string, DocumentVisibilityState, boolean]>([
    ['NEWS', 'acme', '/streams', 'visible', true],
    ['NEWS', 'acme', '/home/3', 'visible', false],
    ['NEWS', 'acme', '/home', 'hidden', false],
    ['NEWS', 'birch', '/home', 'visible', true],
    ['CHAT', 'acme', '/messages/7', 'visible', false],
    ['CHAT', 'acme', '/messages/7', 'hidden', true],
  ])('of %s for %s on %s while %s: %s', async (section, companyId, address, visibility, isUnread) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
    await TestBed.inject(Router).navigateByUrl(address);
    flags.markUnread(section, { ...ANN, companyId });
    expect(flags.isUnread(section, { ...ANN, companyId })).toBe(isUnread);
    // `hasUnread` asks for the current account only, so the flag set for `birch` doesn't show in
    // it.
    expect(flags.hasUnread()).toBe(isUnread && companyId === 'acme');
  });

  it('hold for the e-mail address too, until a sign-in begins', () => {
    // Carries the address as its username and has no `email`, as an account does that signed in by
    // e-mail.
    const byEmail = { companyId: 'acme', username: ANN.email };
    flags.markUnread('CHAT', ANN);
    expect(flags.isAccountUnread(byEmail)).toBe(true);
    TestBed.inject(EventBusService).emit({ type: 'login-started' });
    expect(flags.isAccountUnread(byEmail)).toBe(false);
  });

  it('show on the page’s icon while any is set', () => {
    const icon = document.head.appendChild(Object.assign(document.createElement('link'), { rel: 'icon' }));
    onTestFinished(() => icon.remove());
    const after = (type: 'markNotificationUnread' | 'markNotificationRead', section: UnreadSection) => {
      TestBed.inject(EventBusService).emit({ type, payload: { section, user: ANN } });
      return icon.getAttribute('href');
    };
    expect(after('markNotificationUnread', 'NEWS')).toBe('assets/images/favicon-32x32-noti.png');
    // `NEWS` is still unread, so reading `CHAT` must not take the dot away.
    expect(after('markNotificationRead', 'CHAT')).toBe('assets/images/favicon-32x32-noti.png');
    expect(after('markNotificationRead', 'NEWS')).toBe('assets/images/favicon-32x32.png');
  });
});

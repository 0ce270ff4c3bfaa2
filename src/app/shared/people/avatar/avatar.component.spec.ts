/*
 * Tests what the avatar renders for its inputs: initials, colour, picture, name and marks, and
 * which clicks it reports. Each test opens the component through `show` and then works with the
 * helpers that it returns. Inputs are changed with `set`, which is awaited before the page is read
 * again.
 */
import { TestBed } from '@angular/core/testing';
import { CurrentUserActions } from '@app/core/store';
import { Store } from '@ngrx/store';
import { openPage } from '@testing/page';
import { AvatarComponent } from './avatar.component';

describe('AvatarComponent', () => {
  // The helpers query the page at every call, so they see the state after a later `set`. `text`
  // collapses white space, which lets the tests compare a name as one line however the template is
  // broken up.
  async function show(inputs: Record<string, unknown>) {
    await TestBed.configureTestingModule({ imports: [AvatarComponent] }).compileComponents();
    const { fixture, host, setInputs: set } = await openPage(AvatarComponent, { inputs });
    const find = (selector: string) => host.querySelector<HTMLElement>(selector);
    const text = (selector: string) => find(selector)?.textContent?.replace(/\s+/g, ' ').trim();
    const initials = () => find('.avatar__initials')?.dataset['initials'];
    return { fixture, set, find, text, initials };
  }

  // At most two initials are taken from a name, in capitals: the third word of the first row adds
  // none. Given initials win over the name, as `+3` does over `Ann Lee`.
  it.each([
    [{ titleText: 'anna-lena o’brien smith' }, 'AO'],
    [{ titleText: 'Ann Lee', titleInitials: '+3' }, '+3'],
    [{ titleText: '!?' }, '!'],
    [{}, ''],
  ])('shows %o as "%s"', async (inputs, initials) => {
    expect((await show(inputs)).initials()).toBe(initials);
  });

  // The hue is computed from the initials alone. `AL` gives (65 * 137) % 360 = 265, then ((265 +
  // 76) * 137) % 360 = 277; `AM` ends at 54 instead.
  it('has the same colour where only the initials are known', async () => {
    const { set, find } = await show({ titleText: 'Ann Lee' });
    const colour = () => find('.avatar')?.getAttribute('style');
    const whole = colour();
    // Makes sure that there is a colour at all: two missing styles would also be equal in the next
    // comparison.
    expect(whole).toMatch(/--hue/);
    await set({ titleText: undefined, titleInitials: 'AL' });
    expect(colour()).toBe(whole);
    await set({ titleInitials: 'AM' });
    expect(colour()).not.toBe(whole);
  });

  it('shows the initials instead of a picture that does not load, until there is another', async () => {
    const { fixture, set, find, initials } = await show({ titleText: 'Ann Lee', logoUrl: '/gone.png' });
    find('img')!.dispatchEvent(new Event('error'));
    await fixture.whenStable();
    expect(initials()).toBe('AL');
    // The error clears `logo`, a linked signal over `logoUrl`. A new address computes it afresh,
    // which brings the picture back.
    await set({ logoUrl: '/new.png' });
    expect(find('img')?.getAttribute('src')).toBe('/new.png');
  });

  it('marks the signed-in user, whoever the picture then shows', async () => {
    const { fixture, set, text } = await show({
      showText: true,
      titleText: 'Ann',
      userId: 7,
      showGuestText: true,
    });
    expect(text('.avatar__primaryText')).toBe('(guest) Ann');
    const userProfile = { userId: 7, permissions: {} };
    // The user is set after the first rendering, so the mark has to follow the store and not just
    // the inputs.
    TestBed.inject(Store).dispatch(CurrentUserActions.setCurrentUserData({ userProfile }));
    await fixture.whenStable();
    expect(text('.avatar__primaryText')).toBe('(guest) Ann (you)');
    await set({ userId: 8 });
    expect(text('.avatar__primaryText')).toBe('(guest) Ann');
  });

  // A notification takes the place of the presence mark. The smallest size shows presence without
  // an icon, and a warning gets its icon only together with an expiry date.
  it.each([
    [{ isOutOfOffice: true, hasNotification: true }, ['avatar__notification']],
    [{ isOutOfOffice: true, size: 'tiny' }, ['avatar__presence']],
    [{ isOutOfOffice: true, size: 'small' }, ['avatar__presence', 'trelva-svg-icon']],
    [{ showWarningIcon: true }, ['avatar__warning']],
    [{ showWarningIcon: true, expiryDate: '3 Nov' }, ['avatar__warning', 'trelva-svg-icon']],
  ])('with %o shows %o', async (inputs, marks) => {
    const { find } = await show(inputs);
    const shown = ['avatar__notification', 'avatar__presence', 'avatar__warning'].filter(mark =>
      find(`.${mark}`),
    );
    // The order comes from the list above with the icon last, not from the page, so the expected
    // arrays have to keep to it.
    expect([...shown, ...(find('trelva-svg-icon') ? ['trelva-svg-icon'] : [])]).toEqual(marks);
  });

  it('tells of clicks on the picture and on a linked name, not on a plain one', async () => {
    const { fixture, set, find } = await show({ showText: true, titleText: 'Ann' });
    const clicked = vi.fn();
    fixture.componentInstance.clicked.subscribe(clicked);
    find('.avatar__primaryText')!.click();
    expect(clicked).not.toHaveBeenCalled();
    find('.avatar')!.click();
    await set({ isTitleLink: true });
    find('.avatar__text button')!.click();
    // One click on the picture and one on the linked name: a click that was reported twice on its
    // way up would make it three.
    expect(clicked).toHaveBeenCalledTimes(2);
  });
});

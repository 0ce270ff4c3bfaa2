/*
 * Checks how names become icon files and sizes, and how drawings reach the page. Lookups and sizes
 * are asked of `SvgService` directly, while the rendering tests go through `show`, which creates a
 * component and waits until the shared icon set has loaded. The server is set up anew before each
 * test, so held requests can be failed or answered by hand.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { settle } from '@testing/harnesses';
import { setUpClient } from '@testing/client';
import { FakeServer } from '@testing/fake-server';
import { SvgIconComponent } from './svg-icon.component';
import { SvgService } from './svg.service';

describe('SvgIconComponent', () => {
  let server: FakeServer;

  beforeEach(() => {
    ({ server } = setUpClient());
  });

  async function show(inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(SvgIconComponent);
    const set = async (changed: Record<string, unknown>) => {
      Object.entries(changed).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      await fixture.whenStable();
      // Emits only once the icon set is loaded, so the second wait sees drawings taken from it;
      // which icon is asked for does not matter.
      await firstValueFrom(TestBed.inject(SvgService).getIcon('close--small'));
      await fixture.whenStable();
    };
    await set(inputs);
    return { host: fixture.nativeElement as HTMLElement, set };
  }

  // Aliases are matched whole, before the extension is removed: `close--tiny` is an alias for
  // `cross--xs.svg`, but `close--tiny.svg` is none and names its own file. Case counts too.
  it.each([
    ['close--tiny', 'cross--xs.svg'],
    ['close--tiny.svg', 'close--tiny.svg'],
    ['emoji-reactions--medium', 'thumbs-down--m.svg'],
    ['ravlex--medium', 'pyramid--m.svg'],
    ['incorrect--large', 'close--s.svg'],
    ['chevron-down--s', 'chevron-down--s.svg'],
    ['x', 'x.svg'],
    ['Close--small', undefined],
  ])('finds %s in %s', async (name, filename) => {
    expect((await firstValueFrom(TestBed.inject(SvgService).getIcon(name)))?.filename).toBe(filename);
  });

  // A size word must end at a word boundary: `--larger` is passed over and `--xsmall` found.
  // Without one, `--s` gives small and the rest medium.
  it.each([
    ['incorrect--large', 'large'],
    ['anything--xlargest', 'xlargest'],
    ['anything--largest', 'largest'],
    ['a--larger--xsmall', 'xsmall'],
    ['chevron-down--s.svg', 'small'],
    ['leaderboard-small', 'small'],
    ['incorrect--extra-small', 'medium'],
    ['x.svg', 'medium'],
  ])('shows %s in the size %s', (name, size) => {
    expect(TestBed.inject(SvgService).getSize(name)).toBe(size);
  });

  it('keeps its size when the icon changes, and follows the size that is set', async () => {
    const { host, set } = await show({ icon: 'bookmark--small' });
    const before = host.innerHTML;
    expect(before).toContain('<svg');

    await set({ icon: 'delete--medium' });
    expect(host.innerHTML).toContain('<svg');
    expect(host.innerHTML).not.toBe(before);
    // The size class reads the icon untracked, so the new name does not recompute it; setting
    // `size` does.
    expect(host.className).toBe('svg-icon svg-icon--small');

    await set({ size: 'large' });
    expect(host.className).toBe('svg-icon svg-icon--large');

    await set({ iconClass: 'svg-icon--largest lg:svg-icon--xlargest', isColorFill: true });
    expect([...host.classList].sort()).toEqual([
      'lg:svg-icon--xlargest',
      'svg-icon',
      'svg-icon--fill',
      'svg-icon--largest',
    ]);
  });

  it('shows nothing for an unknown or missing name', async () => {
    const { host, set } = await show({ icon: 'no-such-icon--small' });
    expect(host.innerHTML).toBe('');
    await set({ icon: undefined });
    expect(host.innerHTML).toBe('');
  });

  it('fetches an illustration once, and again only after a failure', async () => {
    const requests = server.hold('assets/icons/illus-bell--xl.svg?');
    const { host } = await show({ icon: 'illus-bell--xl.svg' });
    requests[0]!.fail();
    await settle();
    expect(host.innerHTML).toBe('');

    // Both icons wait on the one pending request. The failure left neither a stored answer nor a
    // parsed drawing, so this is the second request; the third icon needs none.
    const icons = await Promise.all([1, 2].map(() => show({ icon: 'illus-bell--xl.svg' })));
    requests[1]!.answer('<svg></svg>');
    await settle();
    icons.push(await show({ icon: 'illus-bell--xl.svg' }));
    expect(icons.map(icon => icon.host.innerHTML)).toEqual(Array(3).fill('<svg></svg>'));
    expect(requests).toHaveLength(2);
  });

  it('leaves other addresses alone', () => {
    server.hold('rest/news');
    // Each subscription sends its own request, as the address lacks the `.svg?` ending that is
    // cached.
    TestBed.inject(HttpClient).get('rest/news').subscribe();
    TestBed.inject(HttpClient).get('rest/news').subscribe();
    expect(server.asked('rest/news')).toHaveLength(2);
  });
});

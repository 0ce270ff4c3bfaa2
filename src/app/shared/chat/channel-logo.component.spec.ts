/*
 * Renders the logo for four channel inputs and compares the addresses of the drawn images, in
 * order, and the text left on the page.
 */
import { openPage } from '@testing/page';
import { ChannelLogoComponent } from './channel-logo.component';

/**
 * Each member made here is away, so the empty text for four members shows that the mark depends on
 * the count.
 */
const away = (name: string) => ({
  name,
  isOutOfOffice: true,
  avatar: { url: `/${name}`, tiny: `/tiny-${name}` },
});

describe('a channel’s logo', () => {
  it.each([
    ['a logo', { logo: { url: '/logo' }, avatars: [away('a')] }, ['/logo'], ''],
    ['one member', { avatars: [away('a')] }, ['/tiny-a'], 'out_of_office'],
    ['many members', { avatars: ['a', 'b', 'c', 'd'].map(away) }, ['/tiny-a', '/tiny-b', '/tiny-c'], ''],
    ['no channel', undefined, [], ''],
  ])('with %s', async (_, channel, pictures, mark) => {
    const page = await openPage(ChannelLogoComponent, { inputs: { channel } });
    expect([...page.host.querySelectorAll('img')].map(image => image.getAttribute('src'))).toEqual(pictures);
    expect(page.text()).toBe(mark);
  });
});

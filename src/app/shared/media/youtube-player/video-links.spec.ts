/*
 * Tests how links to videos are turned into ids or player addresses, and how YouTube's player
 * script gets into the page. The YouTube cases go through `parseVid`, `collectIds` and
 * `loadPlayerApi` of the injected service; the Vimeo table at the end unwraps the result of
 * `parseUrl` with Angular's sanitizer. The service is injected anew in each test, while `window`
 * and `document` are shared between them.
 */
import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { VimeoService } from '../vimeo.service';
import { YouTubeService } from './youtube.service';

describe('YouTube links', () => {
  const service = () => TestBed.inject(YouTubeService);

  // In `/v/dQw4w9WgXcQ/x` the part after `v` counts, not the last one. `/channel/UCabcdefghij` has
  // just two parts and no known kind, so its second part is not taken for an id, although its
  // first eleven characters would match.
  it.each([
    ['https://www.youtube.com/watch?list=abc&v=dQw4w9WgXcQ&t=3', 'dQw4w9WgXcQ'],
    ['https://m.youtube.com/watch?v=dQw4w9WgXcQ', 'dQw4w9WgXcQ'],
    ['https://www.youtube-nocookie.com/embed/dQw4w9WgXcQ?rel=0', 'dQw4w9WgXcQ'],
    ['https://www.youtube.com/embed/dQw4w9WgXcQ/', 'dQw4w9WgXcQ'],
    ['https://www.youtube.com/v/dQw4w9WgXcQ/x', 'dQw4w9WgXcQ'],
    ['http://youtu.be/dQw4w9WgXcQ', 'dQw4w9WgXcQ'],
    ['https://www.youtube.com/channel/UCabcdefghij', undefined],
    ['https://www.youtube.com/playlist?list=PLabcdefghijk', undefined],
    ['https://evil.example/?u=https://youtu.be/dQw4w9WgXcQ', undefined],
    ['https://youtu.be.evil.example/dQw4w9WgXcQ', undefined],
    ['javascript:alert("https://youtu.be/dQw4w9WgXcQ")', undefined],
    ['see https://youtu.be/dQw4w9WgXcQ', undefined],
  ])('%s leads to %s', (link, id) => {
    expect(service().parseVid(link)).toBe(id);
  });

  // The closing bracket, comma and full stop fall away when the address is matched. The `!` stays
  // in the address and is dropped later, because an id is the first eleven characters of its part.
  it('finds each video of a text once, without the punctuation around its link', () => {
    const text =
      'First (https://youtu.be/dQw4w9WgXcQ), again https://www.youtube.com/watch?v=dQw4w9WgXcQ. ' +
      'Then https://youtu.be/abcdefghijk! Not https://www.youtube.com/channel/UCabcdefghij.';
    expect(service().collectIds(text)).toEqual(['dQw4w9WgXcQ', 'abcdefghijk']);
  });

  // `&amp;` has to become `&` before the address is parsed; otherwise the parameter would be named
  // `amp;v` and the third id would be missed.
  it('finds the videos of a formatted text', () => {
    const html =
      '<p><a href="https://www.youtube.com/embed/dQw4w9WgXcQ">Watch</a></p>' +
      '<p>https://youtu.be/abcdefghijk</p><p>https://www.youtube.com/watch?app=m&amp;v=ABCDEFGHIJK</p>';
    expect(service().collectIds(html)).toEqual(['dQw4w9WgXcQ', 'abcdefghijk', 'ABCDEFGHIJK']);
  });

  it('loads the player script once, and tells everyone when it is ready', async () => {
    // The document outlives other test files, and with it the scripts that their players asked for.
    document.querySelectorAll('script').forEach(script => script.remove());
    const scripts = () => document.querySelectorAll('script[src$="/iframe_api"]').length;
    // The second call comes before the script is ready and gets the promise of the first, so one
    // script is added.
    const both = Promise.all([service().loadPlayerApi(), service().loadPlayerApi()]);
    expect(scripts()).toBe(1);
    // Plays the part of the loaded script: the service put this callback on `window` when it was
    // constructed.
    (window as unknown as { onYouTubeIframeAPIReady: () => void }).onYouTubeIframeAPIReady();
    await both;
    await service().loadPlayerApi();
    expect(scripts()).toBe(1);
  });
});

it.each([
  ['https://vimeo.com/123456789', 'https://player.vimeo.com/video/123456789'],
  ['https://player.vimeo.com/video/123456789?h=1', 'https://player.vimeo.com/video/123456789'],
  ['https://vimeo.com/channels/staffpicks/123', 'https://player.vimeo.com/video/123'],
  ['https://vimeo.com/groups/name/videos/123', 'https://player.vimeo.com/video/123'],
  ['https://vimeo.com/about/123', null],
  ['https://evil.example/vimeo.com/123', null],
])('Vimeo plays %s at %s', (link, expected) => {
  const vimeo = TestBed.inject(VimeoService);
  const address = vimeo.parseUrl(link) ?? null;
  // For a resource URL `sanitize` throws on a plain string, so a row with an address also proves
  // that `parseUrl` marked it for that context. It returns null for null, hence the `?? null`
  // above.
  expect(TestBed.inject(DomSanitizer).sanitize(SecurityContext.RESOURCE_URL, address)).toBe(expected);
  expect(vimeo.validURL(link)).toBe(expected !== null);
});

/*
 * Renders the attachment and text components with their real children and reads the resulting
 * page. `show` prepares the test module, sets the inputs by name and waits until the component has
 * settled. The attachment tests share one list of six entries; the text tests check what stays
 * literal and what becomes markup.
 */
import { provideHttpClient } from '@angular/common/http';
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideRootStore } from '@app/core/store/root-store';
import { provideTranslateService } from '@ngx-translate/core';
import { ChatMessageMediaComponent } from './chat-message-media.component';
import { ChatMessageTextComponent } from './chat-message-text.component';

async function show(component: Type<unknown>, inputs: Record<string, unknown>): Promise<HTMLElement> {
  await TestBed.configureTestingModule({
    imports: [component],
    providers: [provideHttpClient(), provideRouter([]), provideRootStore(), provideTranslateService()],
  }).compileComponents();
  const fixture = TestBed.createComponent(component);
  // Set before the wait for the first rendering, because reading a required input such as
  // `message` without a value throws.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  return fixture.nativeElement;
}

describe('the attachments of a message', () => {
  // The index goes into address and name, so `/media/4` is the sound and `file 1` the PDF. The
  // entries stand in another order than the one in which they are drawn.
  const medias = [
    'text/plain',
    'application/pdf',
    'video/quicktime',
    'image/png',
    'audio/mpeg',
    undefined,
  ].map((mime, index) => ({ mediaUUID: `${index}`, url: `/media/${index}`, name: `file ${index}`, mime }));

  it('stand in the order of their kinds, without those of no known kind', async () => {
    const page = await show(ChatMessageMediaComponent, { medias });
    // The player sits in a deferred block that loads when the browser is idle, so it may still be
    // missing once the component is stable.
    await vi.waitFor(() => expect(page.querySelector('audio')?.getAttribute('src')).toBeTruthy());

    // The result follows the order on the page, not that of the selectors, and so shows the order
    // of the kinds.
    const shown = [...page.querySelectorAll('audio, a, trelva-document .ellipsis')];
    expect(
      shown.map(item => item.getAttribute('src') ?? item.getAttribute('href') ?? item.textContent),
    ).toEqual(['/media/4', '/media/3', '/media/2', 'file 1']);
    expect(page.querySelector('a[href="/media/2"]')?.getAttribute('type')).toBe('video/mp4');
  });

  it.each([
    [false, 1],
    [true, 0],
  ])('offer a picture for download on a phone (quoted: %s)', async (isParentMsg, bars) => {
    const page = await show(ChatMessageMediaComponent, { medias, isParentMsg });

    expect(page.querySelectorAll('trelva-chat-message-pictures button')).toHaveLength(bars);
  });
});

describe('the text of a message', () => {
  it('shows markup as it was typed, and addresses as links to a new tab', async () => {
    const message = '<script>x()</script> **see** example.org';
    const page = await show(ChatMessageTextComponent, { message: { message } });

    // Parsed tags would vanish from `textContent`, so equality proves that they were shown as
    // characters.
    expect(page.textContent).toBe(message);
    expect(page.querySelector('a')).toMatchObject({ href: 'https://example.org/', target: '_blank' });
  });

  it('shows markup as it was typed also in a text without addresses', async () => {
    // Contains a closing link tag, the very string by which the component chooses HTML over plain
    // text, and an entity that parsing would turn into a bare ampersand.
    const message = '<b>1</b> &amp; <a href="x">2</a>';
    const page = await show(ChatMessageTextComponent, { message: { message } });

    expect(page.textContent).toBe(message);
  });

  it('renders Markdown without what could run', async () => {
    const message = '**Well** <img src="x" onerror="x()"> [done](javascript:x())';
    const page = await show(ChatMessageTextComponent, { message: { message }, isMarkdown: true });

    expect(page.querySelector('strong')?.textContent).toBe('Well');
    expect(page.innerHTML).not.toMatch(/onerror|javascript/);
  });
});

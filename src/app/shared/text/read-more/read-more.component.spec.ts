/*
 * Drives the component with heights the test dictates instead of real layout. The helper replaces
 * ResizeObserver and the offsetHeight getter, opens the component, and returns functions that
 * resize, click and read what is shown. Each test then compares the cut height and the toggle's
 * words, or the markup of the text.
 */
import { openPage } from '@testing/page';
import { ReadMoreComponent } from './read-more.component';

describe('ReadMoreComponent', () => {
  afterEach(() => {
    // Both replacements reach beyond one test, the getter even sitting on the shared prototype, so
    // they are undone each time.
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  /** A text as high as the test says, in a browser that reports each change of it. */
  async function show(inputs: Record<string, unknown>, height: number) {
    // Does nothing until the component constructs its observer, whose callback then takes its
    // place.
    let report: () => void = () => undefined;
    vi.stubGlobal(
      'ResizeObserver',
      class {
        constructor(callback: () => void) {
          report = callback;
        }
        /**
         * Reports as soon as observing starts, as a browser does.
         */
        observe = () => report();
        disconnect = () => undefined;
      },
    );
    const offsetHeight = vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(height);
    const { fixture, host, setInputs: set } = await openPage(ReadMoreComponent, { inputs });
    const toggle = () => host.querySelector<HTMLElement>('.toggle');
    return {
      set,
      resize: async (changed: number) => {
        // The new height must be in place before the report, because the component reads
        // offsetHeight inside that callback.
        offsetHeight.mockReturnValue(changed);
        report();
        await fixture.whenStable();
      },
      click: async () => {
        toggle()!.click();
        await fixture.whenStable();
      },
      /** The height that the text is cut to, and what the toggle says. */
      state: () => [
        host.querySelector<HTMLElement>('.frame')!.style.maxHeight,
        toggle()?.textContent?.trim(),
      ],
      html: () => host.querySelector('.text > div')!.innerHTML,
    };
  }

  // The toggle needs a height above the limit, 200 by default: 150 fits, but exceeds a limit of
  // 80. Media brings the toggle even at 50, and isShowAll removes it at 300.
  it.each([
    ['a short text', {}, 150, ['', undefined]],
    ['a long text', {}, 300, ['200px', 'Read more...']],
    ['a lower limit', { maxContainerHeight: 80 }, 150, ['80px', 'Read more...']],
    ['a long text with nothing cut', { isShowAll: true }, 300, ['', undefined]],
    [
      'a picture, however short the text',
      { explanationMedia: { mime: 'image/png', url: '/cup.png' } },
      50,
      ['200px', 'Read more...'],
    ],
  ])('shows %s', async (_, inputs, height, expected) => {
    expect((await show(inputs, height)).state()).toEqual(expected);
  });

  it('opens and closes, and cuts the next text again', async () => {
    const { set, click, state } = await show({ content: 'first' }, 300);
    await click();
    expect(state()).toEqual(['', 'Read less']);
    // New content resets the open state, though the height is still 300.
    await set({ content: 'second' });
    expect(state()).toEqual(['200px', 'Read more...']);
  });

  it('measures again when the window or a late picture changes its height', async () => {
    const { resize, state } = await show({}, 150);
    // 210 passes the limit of 200 and 190 falls below it again, so the toggle comes and goes.
    await resize(210);
    expect(state()).toEqual(['200px', 'Read more...']);
    await resize(190);
    expect(state()).toEqual(['', undefined]);
  });

  it('leaves the click to the card around it, if asked to', async () => {
    const { click, state } = await show({ disableReadMore: true }, 300);
    await click();
    expect(state()).toEqual(['200px', 'Read more...']);
  });

  // Plain text shows its tags as characters; the quotes look unescaped because innerHTML does not
  // escape them in text. When both flags are set, rich text wins and the asterisks stay.
  it.each([
    [{}, '**a** &lt;b onclick="x()"&gt;c&lt;/b&gt;'],
    [{ isMarkdown: true }, '<p><strong>a</strong> <b>c</b></p>\n'],
    [{ isRichText: true, isMarkdown: true }, '**a** <b>c</b>'],
  ])('with %o shows markup as %s', async (inputs, expected) => {
    expect((await show({ content: '**a** <b onclick="x()">c</b>', ...inputs }, 50)).html()).toBe(expected);
  });
});

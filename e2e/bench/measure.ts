import type { Locator, Page } from '@playwright/test';
import { test } from '../support';

export const FRAME_MS = 1000 / 60;

/** Hands a measurement to the table at the end. One that misses its limit is marked there, and fails nothing. */
export function figure(what: string, value: number, limit: number, unit = 'ms'): void {
  const shown = (number: number) => `${Number(number.toFixed(1))} ${unit}`.padStart(12);
  const description = `${value <= limit ? 'ok    ' : 'MISSED'}${shown(value)}  limit${shown(limit)}  ${what}`;
  test.info().annotations.push({ type: 'figure', description });
}

export const sum = (numbers: number[]) => numbers.reduce((all, number) => all + number, 0);

/** The middle one of several measurements, one after the other. */
export async function median(times: number, measure: (round: number) => Promise<number>): Promise<number> {
  const values: number[] = [];
  for (let round = 0; round < times; round++) {
    values.push(await measure(round));
  }
  return values.sort((a, b) => a - b)[Math.floor(times / 2)]!;
}

/** A modest phone: the processor four times slower, and with `line` 10 Mbit/s at 40 ms. */
export async function slowDown(page: Page, { line = false } = {}): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  if (line) {
    const bytes = 10_000_000 / 8;
    await devtools.send('Network.enable');
    await devtools.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 40,
      downloadThroughput: bytes,
      uploadThroughput: bytes,
    });
  }
}

/** Until a page has neither drawn nor loaded for a second. "networkidle" already holds while a sign-in waits. */
export const settled = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>(isSettled => {
        let timer = setTimeout(isSettled, 1000);
        new PerformanceObserver(() => {
          clearTimeout(timer);
          timer = setTimeout(isSettled, 1000);
        }).observe({ entryTypes: ['longtask', 'resource'] });
      }),
  );

/** The browser's own; TypeScript doesn't know it yet. */
declare const scheduler: { postTask(task: () => void, options: { priority: string }): Promise<void> };

interface Shown {
  /** CSS. It must match nothing (with that text) before the action. */
  selector: string;
  text?: string;
  /** Part of a request's address: the clock starts with its answer instead of the last click or key. */
  afterAnswer?: string;
}

/** Milliseconds, on the page's own clock, until the frame that shows what an action leads to. */
export async function timeToShow(page: Page, shown: Shown, action: () => Promise<unknown>): Promise<number> {
  const watch = await page.evaluateHandle(({ selector, text = '', afterAnswer }) => {
    let acted = NaN;
    const note = ({ timeStamp }: Event) => (acted = timeStamp);
    const EVENTS = ['click', 'keydown'];
    EVENTS.forEach(type => addEventListener(type, note, true));
    performance.clearResourceTimings();
    const answered = (part: string) =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).findLast(({ name }) =>
        name.includes(part),
      )?.responseEnd ?? NaN;
    const isShown = () =>
      [...document.querySelectorAll(selector)].some(one => one.textContent.includes(text));
    // Other frame callbacks may still draw after this one. Sizes are reported when they all have run.
    const showsInNextFrame = () =>
      new Promise<boolean>(resolve =>
        requestAnimationFrame(() =>
          new ResizeObserver((_, sizes) => {
            sizes.disconnect();
            resolve(isShown());
          }).observe(document.documentElement),
        ),
      );
    const wait = async () => {
      while (!(await showsInNextFrame()));
      // The task right after the frame: its layout and paint are counted, whatever else waits is not.
      await scheduler.postTask(() => undefined, { priority: 'user-blocking' });
      EVENTS.forEach(type => removeEventListener(type, note, true));
      return performance.now() - (afterAnswer ? answered(afterAnswer) : acted);
    };
    return { time: wait() };
  }, shown);
  await action();
  const time = await watch.evaluate(({ time }) => time);
  if (Number.isNaN(time)) {
    throw new Error(`${shown.selector} showed before the click, key or answer that starts the clock.`);
  }
  return time;
}

/** Scrolls by some pixels a frame; the percentage of frames that came late. */
export function lateFrames(scroller: Locator, { frames = 300, pixels = 60 } = {}): Promise<number> {
  return scroller.evaluate(
    async (element, { frames, pixels, late }) => {
      let count = 0;
      let last = await new Promise(requestAnimationFrame);
      for (let frame = 0; frame < frames; frame++) {
        element.scrollTop += pixels;
        const now = await new Promise(requestAnimationFrame);
        count += Number(now - last > late);
        last = now;
      }
      return (100 * count) / frames;
    },
    { frames, pixels, late: FRAME_MS * 1.5 },
  );
}

/** Scrolls a feed on until it has loaded that many posts, and back to their middle. */
export function loadPosts(feed: Locator, count: number): Promise<void> {
  return feed.evaluate(async (area, wanted) => {
    while (Number(area.querySelector('[aria-setsize]')?.getAttribute('aria-setsize') ?? 0) < wanted) {
      area.scrollTop = area.scrollHeight;
      await new Promise(requestAnimationFrame);
    }
    area.scrollTop = area.scrollHeight / 2;
  }, count);
}

interface TraceEvent {
  name: string;
  pid: number;
  tid: number;
  args: { name?: string };
  /** Microseconds of work; unlike the clock, this leaves out what a task waits for on a busy machine. */
  tdur?: number;
}

/** How long each task of the page's main thread worked during an action, in milliseconds. */
export async function tasksDuring(page: Page, action: () => Promise<unknown>): Promise<number[]> {
  const devtools = await page.context().newCDPSession(page);
  const events: TraceEvent[] = [];
  devtools.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])));
  const end = new Promise(resolve => devtools.once('Tracing.tracingComplete', resolve));
  await devtools.send('Tracing.start', { categories: 'toplevel' });
  await action();
  await devtools.send('Tracing.end');
  await end;
  const main = events.find(({ args }) => args.name === 'CrRendererMain');
  return events
    .filter(({ pid, tid }) => pid === main?.pid && tid === main.tid)
    .filter(({ name }) => name === 'ThreadControllerImpl::RunTask')
    .map(({ tdur = 0 }) => tdur / 1000);
}

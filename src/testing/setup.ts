import { afterAll, afterEach, vi } from 'vitest';
import { forgetCovers } from '@app/core/util/covers';

/** What jsdom lacks: nothing ever scrolls into view or changes its size, unless a test says so. */
class SilentObserver {
  observe(): void {
    // stays silent
  }
  unobserve(): void {
    // stays silent
  }
  disconnect(): void {
    // stays silent
  }
}

// Lists with virtual rows draw none without height.
Object.defineProperty(Element.prototype, 'clientHeight', { configurable: true, get: () => 240 });

Element.prototype.scrollIntoView = () => undefined;

/** A narrow window, which stays as it is. */
const matchMedia = () => ({
  matches: false,
  addEventListener: () => undefined,
  addListener: () => undefined,
  removeListener: () => undefined,
});

// jsdom runs all frames on one interval. Begun on a test's false clock, it stops them for every file after it.
const { setTimeout: later, clearTimeout: cancelAnimationFrame } = globalThis;
const requestAnimationFrame = (callback: FrameRequestCallback) =>
  Number(later(() => callback(performance.now()), 16));

Object.assign(globalThis, {
  requestAnimationFrame,
  cancelAnimationFrame,
  IntersectionObserver: SilentObserver,
  ResizeObserver: SilentObserver,
  matchMedia,
});

// Machines that build are often busy: what a test waits for may take its time.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });
const { waitFor } = vi;
vi.waitFor = (callback, options = { timeout: 20_000 }) => waitFor(callback, options);

// What a test leaves open would take the next "back" of the tests after it, also in other files.
afterEach(forgetCovers);

afterAll(async () => {
  // Code that is still loading when its test file ends would fail, and stay failed for the files after it.
  await vi.dynamicImportSettled();
  // They share the document and its storages, too.
  document.documentElement.removeAttribute('lang');
  localStorage.clear();
  sessionStorage.clear();
});

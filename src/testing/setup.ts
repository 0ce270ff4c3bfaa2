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

Object.assign(globalThis, { IntersectionObserver: SilentObserver, ResizeObserver: SilentObserver });

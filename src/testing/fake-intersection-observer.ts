/**
 * jsdom has no layout and so no IntersectionObserver. This one reports every observed element as in
 * view or not, as the test decides; like the browser's it reports only the first look and changes.
 */
export function fakeIntersectionObserver(options: { isInView: boolean }): { scrollIntoView: () => void } {
  const observed = new Map<Element, () => void>();
  class FakeIntersectionObserver {
    constructor(private readonly report: (entries: { isIntersecting: boolean }[]) => void) {}

    observe(element: Element): void {
      // A button whose menu is open is seen, whatever the list below it does.
      const report = () => this.report([{ isIntersecting: options.isInView || element.matches('button') }]);
      observed.set(element, report);
      queueMicrotask(() => observed.get(element) === report && report());
    }

    unobserve(element: Element): void {
      observed.delete(element);
    }

    disconnect(): void {
      observed.clear();
    }
  }
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  return {
    scrollIntoView: () => {
      options.isInView = true;
      observed.forEach(report => report());
    },
  };
}

/** What runs inside the page. Each function travels there alone, and can use nothing else of this file. */

declare global {
  interface Window {
    walk: {
      /** Requests, short timers and idle callbacks that are still to end. */
      pending: Set<unknown>;
      /** Notices leave by themselves, so they are noted as they come. */
      hadNotice: boolean;
      changes: number;
    };
  }
}

/** Keeps count of all that the page waits for. Runs before the client starts. */
export function watchWork(): void {
  if (window !== top) {
    return;
  }
  /** Longer timers are no part of opening a page: pings, the life of a notice. */
  const LONGEST_DEBOUNCE = 500;
  const walk = (window.walk = { pending: new Set<unknown>(), hadNotice: false as boolean, changes: 0 });

  const watch = (start: string, cancel: string, kind: string) => {
    const global = window as unknown as Record<string, (...args: unknown[]) => number>;
    const [begin, end] = [global[start]!.bind(window), global[cancel]!.bind(window)];
    global[start] = (callback, delay, ...rest) => {
      const run = (...args: unknown[]) => {
        walk.pending.delete(kind + id);
        (callback as (...args: unknown[]) => void)(...args);
      };
      const id: number = begin(run, delay, ...rest);
      if (typeof delay !== 'number' || delay <= LONGEST_DEBOUNCE) {
        walk.pending.add(kind + id);
      }
      return id;
    };
    global[cancel] = id => {
      walk.pending.delete(kind + String(id));
      return end(id);
    };
  };
  watch('setTimeout', 'clearTimeout', 'timer ');
  watch('setInterval', 'clearInterval', 'timer ');
  watch('requestIdleCallback', 'cancelIdleCallback', 'idle ');

  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    walk.pending.add(this);
    this.addEventListener('loadend', () => walk.pending.delete(this));
    send.call(this, body);
  };

  new MutationObserver(records => {
    walk.changes++;
    const added = records.flatMap(({ addedNodes }) => [...addedNodes]);
    walk.hadNotice ||= added.some(({ nodeName }) => nodeName === 'TRELVA-SNACK-BAR-NOTIFICATION');
  }).observe(document, { childList: true, subtree: true });
}

/** Goes to an address as the history's buttons do, and waits until two frames have had nothing to do. */
export async function settle({
  address,
  patience,
}: {
  address?: string;
  patience: number;
}): Promise<boolean> {
  if (address) {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }
  const end = performance.now() + patience;
  for (let quietFrames = 0; quietFrames < 2;) {
    const { changes, pending } = window.walk;
    const wasBusy = pending.size > 0;
    await new Promise(requestAnimationFrame);
    // After every task that is waiting, however slow the machine is.
    await (window as unknown as { scheduler: Scheduler }).scheduler.postTask(() => 0, {
      priority: 'background',
    });
    quietFrames = wasBusy || pending.size || changes !== window.walk.changes ? 0 : quietFrames + 1;
    if (!quietFrames && performance.now() > end) {
      return false;
    }
  }
  return true;
}

/**
 * After `settle` has left for an address whose server is slow: waits for the sign that something runs. Answers
 * "rest" when nothing is left to wait for, or the address that was answered before there was any sign.
 */
export async function awaitSign(address?: string): Promise<string> {
  const SIGNS = '[role=progressbar], trelva-loading-spinner, [aria-busy=true], .busy';
  if (address) {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }
  const isBlank = () => {
    const content =
      document.querySelector<HTMLElement>('main .beside-menu') ?? document.querySelector('main');
    return !content?.innerText.trim();
  };
  // What has been let go on after its sign may be answered at any moment.
  const released = new Set(window.walk.pending);
  const waitedFor = new Set<XMLHttpRequest>();
  for (let quietFrames = 0; quietFrames < 3;) {
    await new Promise(requestAnimationFrame);
    const { pending } = window.walk;
    const requests = [...pending].filter(one => one instanceof XMLHttpRequest);
    requests.filter(request => !released.has(request)).forEach(request => waitedFor.add(request));
    const signs = [...document.querySelectorAll<HTMLElement>(SIGNS)];
    if (requests.length && signs.some(sign => sign.checkVisibility({ visibilityProperty: true }))) {
      return 'sign';
    }
    const lost = [...waitedFor].find(request => !pending.has(request));
    // Nobody waits for the stamp of the learning time.
    const isAwaited = !lost?.responseURL.endsWith('/rest/apps/track') && (!!address || isBlank());
    if (lost && isAwaited) {
      return lost.responseURL;
    } else if (lost) {
      // What an open page asks for behind its content needs no sign.
      waitedFor.delete(lost);
    }
    quietFrames = pending.size ? 0 : quietFrames + 1;
  }
  return 'rest';
}

interface Scheduler {
  postTask: (task: () => unknown, options: object) => Promise<unknown>;
}

export interface Sight {
  address: string;
  isPlainPage: boolean;
  hasNotice: boolean;
  /** The page tells of a failure. */
  hasMessage: boolean;
  hasWayOn: boolean;
  faults: string[];
  /** Every text that is shown or read aloud. */
  texts: string[];
  markup: string;
}

/** What a user finds on the page now. */
export function lookAround(): Sight {
  const shown = (selector: string, within: ParentNode = document.body) =>
    [...within.querySelectorAll<HTMLElement>(selector)].filter(element =>
      element.checkVisibility({ visibilityProperty: true }),
    );
  const nameOf = (element: Element) => {
    let owner: Element | null = element;
    while (owner && !owner.localName.startsWith('trelva-')) {
      owner = owner.parentElement;
    }
    return `${element.localName}.${element.classList[0] ?? ''} in ${owner?.localName}`;
  };
  const ownTexts = (element: Element) =>
    [...element.childNodes].flatMap(node => (node instanceof Text && node.data.trim()) || []);
  const isEmpty = (element: HTMLElement) =>
    !element.innerText.trim() && !shown('iframe, canvas, img, video, input', element).length;

  const main = document.querySelector('main')!;
  const everything = shown('*');
  const faults: string[] = [];

  // The menu beside a page doesn't make up for the page.
  const content = shown('.beside-menu', main)[0] ?? main;
  if (isEmpty(content)) {
    faults.push('is blank');
  }
  faults.push(
    ...shown('.card')
      .filter(isEmpty)
      .map(card => `has an empty card: ${nameOf(card)}`),
  );

  const SPINNERS = 'trelva-loading-spinner .ring, mat-progress-bar[mode=indeterminate], [aria-busy=true]';
  faults.push(
    ...shown(SPINNERS).map(
      spinner =>
        `keeps loading: ${nameOf(spinner.closest('trelva-loading-spinner')?.parentElement ?? spinner)}`,
    ),
  );

  const width = document.documentElement.clientWidth;
  /** Tables and tabs scroll inside their frame, a long title ends in "…", a tree is dragged, a chart's table is out of sight. */
  const isHeld = (element: Element | null): boolean => {
    if (!element || element === main) {
      return false;
    }
    const { overflowX, textOverflow } = getComputedStyle(element);
    const holds = /auto|scroll/.test(overflowX) || textOverflow === 'ellipsis';
    return (
      holds ||
      element.matches('svg, trelva-team-tree, trelva-chart-table, .mat-mdc-tab-header') ||
      isHeld(element.parentElement)
    );
  };
  const tooWide = everything.find(element => {
    const { right, width: own } = element.getBoundingClientRect();
    return own > 1 && right > width + 1 && !isHeld(element.parentElement);
  });
  const widerTable =
    width < 1194 &&
    shown('table, [role=table]', main).find(table => {
      const frame = table.parentElement!;
      return frame.scrollWidth > frame.clientWidth + 1 && !table.closest('trelva-chart-table');
    });
  if (widerTable) {
    faults.push(`has a table that scrolls sideways on a phone: ${nameOf(widerTable)}`);
  }
  if (tooWide || document.documentElement.scrollWidth > width) {
    faults.push(`is wider than the screen: ${nameOf(tooWide ?? main)}`);
  }

  const labels = (element: Element) =>
    ['aria-label', 'title', 'alt', ...('placeholder' in element ? ['placeholder'] : [])].flatMap(
      name => element.getAttribute(name) ?? [],
    );
  // The cloud's words are people's own, and any of them may happen to be a key.
  const worded = everything.filter(element => !element.closest('trelva-word-cloud'));
  return {
    address: decodeURIComponent(location.pathname),
    isPlainPage: !!main.querySelector('trelva-admin-page'),
    hasNotice: window.walk.hadNotice,
    hasMessage: shown('[role=alert], trelva-error-unavailable-page').some(message => !isEmpty(message)),
    hasWayOn: shown('button:enabled, a[href]', content).length > 0,
    faults,
    texts: [...new Set(worded.flatMap(element => [...ownTexts(element), ...labels(element)]))],
    markup: [main, ...shown('trelva-header, trelva-header-side-drawer, .cdk-overlay-pane')]
      .map(part => part.outerHTML)
      .join(''),
  };
}

/** What the page tells about its record, from top to bottom: texts, pictures and what its fields hold. */
export function readPage(): string[] {
  const main = document.querySelector('main')!;
  // How many cards stand ready below the window depends on the heights of those before.
  const isBelow = (element: Element) =>
    (element.closest('trelva-windowed-list article')?.getBoundingClientRect().top ?? 0) > innerHeight;
  const told = [...main.querySelectorAll<HTMLElement>('*')]
    .filter(element => element.checkVisibility({ visibilityProperty: true }) && !isBelow(element))
    .flatMap(element => [
      ...[...element.childNodes].flatMap(node => (node instanceof Text && node.data.trim()) || []),
      ...['aria-label', 'aria-selected', 'aria-pressed', 'src'].flatMap(
        name => element.getAttribute(name) ?? [],
      ),
      ...(element.matches('input, textarea, select') ? [(element as HTMLInputElement).value] : []),
      ...(element.matches(':checked') ? ['checked'] : []),
    ]);
  // "5 minutes ago" may be 6 on the next visit, and a recording tells its length when its file is there.
  const lasting = told.filter(text => !/^(\d+ minutes? ago|\d\d:\d\d)$/.test(text));
  return [location.pathname + location.search, document.title, ...lasting];
}

interface Cover {
  entry: number;
  /** Tells whether it stays after all. */
  leave: (isPageLeft: boolean) => boolean;
  left?: Promise<void>;
}

interface EntryState {
  cover?: number;
  /** The router counts the entries by it, and goes back over as many when a step is taken back. */
  ɵrouterPageId?: number;
}

const stateOf = (state: unknown) => (state ?? {}) as EntryState;

/** What covers the page, each with an entry of its own in the history. The latest comes last. */
const covers: Cover[] = [];
/** The address of the page below. */
let coveredAddress: string | undefined;
/** The entry of what was closed last: "forward" leads there, to nothing. */
let closedEntry = stateOf(history.state).cover;
/** Where the last step led, or the latest cover stands. */
let lastPlace = stateOf(history.state).ɵrouterPageId ?? 0;
let isReturning = false;

type Way = 'back' | 'forward';

/** Older browsers lack it. */
const { navigation } = window as {
  navigation?: Record<Way, () => { committed: Promise<unknown> }> & { canGoForward: boolean };
};

/** Over the steps that a frame in the page has taken, such as an article in which a link was followed. */
export async function step(way: Way, steps: Pick<History, Way> = history): Promise<void> {
  if (navigation) {
    await navigation[way]().committed.catch(() => undefined); // Another step came first.
  } else {
    steps[way]();
  }
}

function returnToPage(): void {
  isReturning = true;
  void step('back');
}

// This file is loaded before the router listens, so it hears of every step first.
window.addEventListener('popstate', event => {
  const { cover: entry, ɵrouterPageId: place = 0 } = stateOf(event.state);
  const isForward = place > lastPlace;
  lastPlace = place;
  if (isReturning) {
    isReturning = false;
    // What lay below it is closed as well.
    if (entry !== undefined && !covers.some(cover => cover.entry === entry)) {
      returnToPage();
    }
  } else if (entry !== undefined && entry === closedEntry) {
    returnToPage();
  } else if (covers.length) {
    const isPageLeft = location.href !== coveredAddress; // By several steps at once.
    const left = covers.splice(covers.findIndex(cover => cover.entry === entry) + 1);
    // From the latest on; what the first that stays covers isn't asked.
    const staying = left.findLastIndex(cover => cover.leave(isPageLeft)) + 1;
    closedEntry = left[staying]?.entry ?? closedEntry;
    if (isPageLeft) {
      return;
    }
    if (staying) {
      covers.push(...left.slice(0, staying));
      // Browsers would skip a new entry, which no press has made, and all others of the client with it.
      history.go(staying);
    }
  } else if (entry !== undefined && isForward && navigation?.canGoForward === false) {
    returnToPage(); // It was closed before a reload, or by a page that didn't open after all.
  } else if (entry !== undefined) {
    // It lies between the page that it covered and another one that was opened from there.
    void step(isForward ? 'forward' : 'back');
  } else {
    return;
  }
  event.stopImmediatePropagation();
});

// A reload has closed what covered the page.
if (closedEntry !== undefined) {
  returnToPage();
}

/**
 * Makes an entry in the history that "back" leaves for its caller alone: the router would close the panel
 * beside a page, and every dialog would go.
 */
export function enterCover(leave: Cover['leave']): void {
  const entry = Date.now() + covers.length;
  lastPlace = (stateOf(history.state).ɵrouterPageId ?? 0) + 1;
  coveredAddress = location.href;
  closedEntry = undefined;
  // Not through `Location`: to the router this stays the page that it knows.
  history.pushState({ ...history.state, cover: entry, ɵrouterPageId: lastPlace }, '');
  covers.push({ entry, leave });
}

/** Goes back to what the latest one covers, if there is one. */
export function leaveCover(): Promise<void> | undefined {
  const cover = covers.at(-1);
  if (cover) {
    cover.left ??= new Promise(resolve => {
      const { leave } = cover;
      cover.leave = isPageLeft => {
        Object.assign(cover, { leave, left: undefined });
        resolve();
        return leave(isPageLeft);
      };
      void step('back');
    });
  }
  return cover?.left;
}

/** Goes back to the page below all of them. */
export async function leaveCovers(): Promise<void> {
  for (let open = covers.length; open; open--) {
    await leaveCover();
  }
}

/** Another page opens: the next step back is everybody's again. */
export function forgetCovers(): void {
  covers.length = 0;
}

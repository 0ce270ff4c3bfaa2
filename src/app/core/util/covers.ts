interface Cover {
  entry: number;
  leave: (isPageLeft: boolean) => void;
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

/** Older browsers can't tell. */
function isLastEntry(): boolean {
  const { navigation } = window as { navigation?: { canGoForward: boolean } };
  return navigation?.canGoForward === false;
}

function returnToPage(): void {
  isReturning = true;
  history.back();
}

// This file is loaded before the router listens, so it hears of every step first.
window.addEventListener('popstate', step => {
  const { cover: entry, ɵrouterPageId: place = 0 } = stateOf(step.state);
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
    const left = covers.splice(covers.findIndex(cover => cover.entry === entry) + 1).reverse();
    closedEntry = left.at(-1)?.entry;
    left.forEach(cover => cover.leave(isPageLeft));
    if (isPageLeft) {
      return;
    }
  } else if (entry !== undefined && isForward && isLastEntry()) {
    returnToPage(); // It was closed before a reload, or by a page that didn't open after all.
  } else if (entry !== undefined) {
    // It lies between the page that it covered and another one that was opened from there.
    history.go(isForward ? 1 : -1);
  } else {
    return;
  }
  step.stopImmediatePropagation();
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
        leave(isPageLeft);
        resolve();
      };
      history.back();
    });
  }
  return cover?.left;
}

/** Another page opens: the next step back is everybody's again. */
export function forgetCovers(): void {
  covers.length = 0;
}

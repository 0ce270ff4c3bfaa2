interface Cover {
  entry: number;
  leave: () => void;
  left?: Promise<void>;
}

/** What covers the page, each with an entry of its own in the history. The latest comes last. */
const covers: Cover[] = [];
/** The address of the page below. */
let coveredAddress: string | undefined;
/** The entry of what was closed last: "forward" leads there, to nothing. */
let closedEntry: number | undefined;
let isReturning = false;

// This file is loaded before the router listens, so it hears of every step first.
window.addEventListener('popstate', step => {
  const entry = (step.state as { cover?: number } | null)?.cover;
  if (isReturning) {
    isReturning = false;
  } else if (entry !== undefined && entry === closedEntry) {
    isReturning = true;
    history.back();
  } else if (covers.length) {
    const left = covers.splice(covers.findIndex(cover => cover.entry === entry) + 1).reverse();
    closedEntry = left.at(-1)?.entry;
    left.forEach(cover => cover.leave());
    if (location.href !== coveredAddress) {
      return; // Several steps at once, which lead to another page.
    }
  } else if (entry !== undefined) {
    history.back(); // To the page that it covered, before another one was opened from it.
  } else {
    closedEntry = undefined;
    return;
  }
  step.stopImmediatePropagation();
});

/**
 * Makes an entry in the history that "back" leaves for its caller alone: the router would close the panel
 * beside a page, and every dialog would go.
 */
export function enterCover(leave: () => void): void {
  const entry = Date.now() + covers.length;
  coveredAddress = location.href;
  closedEntry = undefined;
  // Not through `Location`: to the router this stays the entry that it knows.
  history.pushState({ ...history.state, cover: entry }, '');
  covers.push({ entry, leave });
}

/** Goes back to what the latest one covers, if there is one. */
export function leaveCover(): Promise<void> | undefined {
  const cover = covers.at(-1);
  if (cover) {
    cover.left ??= new Promise(resolve => {
      const { leave } = cover;
      cover.leave = () => {
        leave();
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

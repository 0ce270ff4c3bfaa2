/** How long it may take until other tabs see what this one has stored. */
const STORAGE_DELAY_MS = 250;

/**
 * Lets one tab at a time read and write what all tabs store. Its turn lasts until the others see what it has
 * written; what it writes next doesn't wait for that.
 */
export class TabTurn {
  private turn?: Promise<() => void>;
  private lastWrite?: ReturnType<typeof setTimeout>;

  constructor(private readonly name: string) {}

  /** `write` tells whether it has changed anything. */
  async run(write: () => boolean): Promise<void> {
    const endTurn = await (this.turn ??= takeTurn(this.name));
    const end = () => {
      this.turn = this.lastWrite = undefined;
      endTurn();
    };
    try {
      if (write()) {
        clearTimeout(this.lastWrite);
        this.lastWrite = setTimeout(end, STORAGE_DELAY_MS);
      }
    } finally {
      if (!this.lastWrite) {
        end();
      }
    }
  }
}

/** Yields what ends the turn. */
function takeTurn(name: string): Promise<() => void> {
  return new Promise(taken => {
    // Browsers offer locks only on secure pages.
    if ('locks' in navigator) {
      void navigator.locks.request(name, () => new Promise<void>(taken));
    } else {
      taken(() => undefined);
    }
  });
}

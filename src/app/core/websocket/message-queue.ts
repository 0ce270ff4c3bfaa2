/** A browser delivers a burst in one go; after this many milliseconds of work the page gets a turn. */
const SLICE_MS = 8;

/** Does its work piece by piece and in order, so that the page stays responsive during a burst. */
export class MessageQueue<Item> {
  private waiting: Item[] = [];
  private readonly turn = new MessageChannel();

  constructor(private readonly handle: (item: Item) => void) {
    this.turn.port1.onmessage = () => this.work();
  }

  add(item: Item): void {
    if (this.waiting.push(item) === 1) {
      this.askForTurn();
    }
  }

  private work(): void {
    const end = performance.now() + SLICE_MS;
    let done = 0;
    do {
      const item = this.waiting[done++] as Item;
      this.handle(item);
    } while (done < this.waiting.length && performance.now() < end);
    this.waiting = this.waiting.slice(done);
    if (this.waiting.length) {
      this.askForTurn();
    }
  }

  /** Unlike a timer, this is not slowed down in a hidden tab. */
  private askForTurn(): void {
    this.turn.port2.postMessage(undefined);
  }
}

/** Long enough for the slowest tab to have received the same message. */
const CLAIM_MS = 30_000;

const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));

/** Every open tab receives every message. The first to claim one acts for all of them. */
export class MessageClaims {
  /** The equal messages that this tab has received lately: each counts as one of its own. */
  private readonly received = new Map<string, { count: number; end?: ReturnType<typeof setTimeout> }>();

  /** A tab that would rather leave the message to another waits for `patience` milliseconds first. */
  async claim(message: string, patience: number): Promise<boolean> {
    // Browsers offer locks only on secure pages.
    if (!('locks' in navigator)) {
      return true;
    }
    const name = `marlune-message-${this.count(message)}-${message}`;
    await pause(patience);
    return new Promise(resolve => {
      void navigator.locks.request(name, { ifAvailable: true }, lock => {
        resolve(!!lock);
        return lock ? pause(CLAIM_MS - patience) : undefined;
      });
    });
  }

  private count(message: string): number {
    const { count, end } = this.received.get(message) ?? { count: 0 };
    clearTimeout(end);
    this.received.set(message, {
      count: count + 1,
      end: setTimeout(() => this.received.delete(message), CLAIM_MS),
    });
    return count + 1;
  }
}

/** What a test makes the server do wrong. All fields but one effect are optional. */
export interface Fault {
  /** Requests whose path begins so; every request where nothing is said. */
  path?: string;
  verb?: string;
  /** How many requests it meets; all until it is healed where nothing is said. */
  times?: number;
  /** Waits this many milliseconds first; alone, the request is then answered as usual. */
  delay?: number;
  /** Answers with this status and `body` instead of doing anything. */
  status?: number;
  body?: Record<string, unknown>;
  /** Breaks the connection: before the request is handled, or after it, so that only the answer is lost. */
  drop?: 'request' | 'answer';
}

export class Faults {
  private faults: Fault[] = [];
  private readonly held = new Set<() => void>();

  add(fault: Fault): void {
    this.faults.push({ ...fault });
  }

  clear(): void {
    this.faults = [];
    this.release();
  }

  /** Holds a request up, as long as it was asked to at most. */
  async wait(ms: number): Promise<void> {
    await new Promise<void>(resolve => {
      this.held.add(resolve);
      setTimeout(resolve, ms);
    });
  }

  /** Lets those go on that are held up now. */
  release(): void {
    this.held.forEach(resolve => resolve());
    this.held.clear();
  }

  /** The fault that meets this request, counted down. */
  take(verb: string, path: string): Fault | undefined {
    const fault = this.faults.find(
      one => path.startsWith(one.path ?? '/') && (!one.verb || one.verb === verb) && one.times !== 0,
    );
    if (fault?.times) {
      fault.times--;
    }
    return fault;
  }
}

/** Values by key, kept as one record in the browser's storage. It comes into being with its first value. */
export class NamedCache {
  constructor(
    private readonly storage: Storage,
    private readonly name: string,
  ) {}

  get size(): number {
    return Object.keys(this.read()).length;
  }

  get(key: string): unknown {
    return this.read()[key];
  }

  /** Without a value the key is removed. */
  put(key: string, value: unknown): void {
    try {
      this.storage.setItem(this.name, JSON.stringify({ ...this.read(), [key]: value }));
    } catch {
      // The storage is full, and nothing here is worth stopping the user for.
    }
  }

  destroy(): void {
    this.storage.removeItem(this.name);
  }

  /** Each time anew, since another tab may have written meanwhile. */
  private read(): Record<string, unknown> {
    try {
      return { ...JSON.parse(this.storage.getItem(this.name) ?? '{}') };
    } catch {
      return {};
    }
  }
}

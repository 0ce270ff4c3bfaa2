/** The query of an address. */
export class Query {
  private readonly values: URLSearchParams;

  constructor(text: string) {
    this.values = new URLSearchParams(text);
  }

  text(key: string): string {
    return this.values.get(key) ?? '';
  }

  list(key: string): string[] {
    return this.values.getAll(key);
  }

  /** A list whose values may also arrive joined by commas. */
  joined(key: string): string[] {
    return this.list(key).flatMap(values => values.split(',').filter(Boolean));
  }

  /** Nothing when the key is absent, empty or no number. */
  number(key: string): number | undefined {
    const value = this.text(key);
    return value === '' || Number.isNaN(Number(value)) ? undefined : Number(value);
  }

  flag(key: string): boolean {
    return this.text(key) === 'true';
  }

  /** The wanted page of a list; pages count from 0. */
  page<Item>(items: Item[], defaultSize = 20): Item[] {
    const size = this.number('pageSize') ?? defaultSize;
    const start = (this.number('page') ?? 0) * size;
    return items.slice(start, start + size);
  }
}

/** Whether one of the texts holds what somebody searches, whatever the case and the accents. */
export function matches(wanted: string, ...texts: (string | undefined)[]): boolean {
  const search = plain(wanted);
  return texts.some(text => plain(text ?? '').includes(search));
}

const plain = (text: string) => text.trim().normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

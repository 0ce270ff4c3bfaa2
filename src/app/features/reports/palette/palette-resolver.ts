/**
 * Follows a palette whose entries name either a base colour or another entry, until a base colour
 * is reached. Keys are split by parse(), and a reference counts as a link when it holds the
 * separator, so both rest on the same option. getColor() walks one chain; getParsed() runs it over
 * the whole palette, while getConnections() lists single links without following them.
 */
type Table<Value> = Readonly<Record<string, Value>>;

interface PaletteOptions {
  separator: string;
  defaultColorKey: string;
}

interface ParsedKey {
  palette: string;
  color: string;
}

/**
 * `from.ref` is the link's target in parts; `to.ref` is what that target refers to in turn,
 * undefined where the palette has no such entry.
 */
export interface Connection {
  from: { key: string; ref: ParsedKey };
  to: { key: string; ref: string | undefined };
}

/** Turns a role such as "text--default" into its colour, by following the palette's links. */
export class PaletteResolver {
  readonly options: PaletteOptions;
  readonly palette: Table<Table<string>>;
  readonly colors: Table<string>;

  constructor(palette: Table<Table<string>>, colors: Table<string>, options: Partial<PaletteOptions> = {}) {
    this.options = { separator: '--', defaultColorKey: 'default', ...options };
    this.palette = { ...palette };
    this.colors = { ...colors };
    // An invalid colour is reported but kept, so building the resolver does not fail on it.
    const invalid = Object.entries(colors).filter(([, value]) => !PaletteResolver.isValidColor(value));
    if (invalid.length) {
      console.warn('following colors are invalid:', invalid);
    }
  }

  static isValidColor(value: string): boolean {
    // The browser drops a colour it can't parse, which leaves the style empty.
    const { style } = document.createElement('span');
    style.color = value;
    return style.color !== '';
  }

  /** The colour, and the name of the base colour at which the links ended. */
  getColor(key: string, visited: readonly string[] = []): { value: string | undefined; name: string } {
    if (visited.includes(key)) {
      throw new Error('you have infinite recursion in your palette');
    }
    const { palette, color } = this.parse(key);
    const group = this.palette[palette];
    if (!group) {
      throw new Error(`no palette called "${palette}"`);
    }
    const reference = group[color];
    if (reference === undefined) {
      throw new Error(`no color called "${color}" in "${palette}"`);
    }
    // With a--x linking to itself the second call finds the key in `visited` and throws, instead
    // of recursing without end.
    return this.isLink(reference)
      ? this.getColor(reference, [...visited, key])
      : { value: this.colors[reference], name: reference };
  }

  getParsed(): Table<Table<string | undefined>> {
    // One broken link makes the whole call throw, as getColor() does.
    const resolved = (group: string, entries: Table<string>) =>
      Object.fromEntries(
        Object.keys(entries).map(name => [name, this.getColor(this.keyOf(group, name)).value]),
      );
    return Object.fromEntries(
      Object.entries(this.palette).map(([group, entries]) => [group, resolved(group, entries)]),
    );
  }

  getConnections(): Connection[] {
    return Object.entries(this.palette).flatMap(([group, entries]) =>
      Object.entries(entries)
        .filter(([, reference]) => this.isLink(reference))
        .map(([name, link]) => {
          const ref = this.parse(link);
          return {
            from: { key: this.keyOf(group, name), ref },
            to: { key: link, ref: this.palette[ref.palette]?.[ref.color] },
          };
        }),
    );
  }

  private parse(key: string): ParsedKey {
    // With the default options "text--muted" gives text and muted, while "text" and "text--" both
    // give text and default.
    const [palette = '', color] = key.split(this.options.separator);
    return { palette, color: (palette.length > 1 && color) || this.options.defaultColorKey };
  }

  private isLink(reference: string): boolean {
    return reference.includes(this.options.separator);
  }

  private keyOf(group: string, name: string): string {
    return group + this.options.separator + name;
  }
}

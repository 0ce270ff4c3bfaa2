/*
 * Checks how a palette key such as "text--default" is resolved to a colour value and its name,
 * which keys are refused, and how links between palette entries are listed. Most cases run on the
 * real colour tokens, so a change to those can fail them.
 */
import { colorTokens } from './color-tokens.data';
import { PaletteResolver } from './palette-resolver';

describe('PaletteResolver', () => {
  const resolver = new PaletteResolver(colorTokens.palette, colorTokens.colors);

  // A bare palette name and an empty colour part must resolve as well, and a key may have three
  // parts.
  it.each([
    ['text--default', '#2a2a2a', 'night'],
    ['interaction--button-contrast', '#fff', 'snowflake'],
    ['brand', '#2E5170', 'brand'],
    ['text--', '#2a2a2a', 'night'],
    ['text--weak--more', '#797979', 'steel'],
  ])('resolves %s', (key, value, name) => {
    expect(resolver.getColor(key)).toEqual({ value, name });
  });

  it.each([
    ['sky--default', 'no palette called "sky"'],
    ['text--loud', 'no color called "loud" in "text"'],
    ['loop--one', 'you have infinite recursion in your palette'],
  ])('refuses %s', (key, message) => {
    // Adds two entries that point at each other, so following them would never reach a colour.
    const palette = { ...colorTokens.palette, loop: { one: 'loop--two', two: 'loop--one' } };
    expect(() => new PaletteResolver(palette, {}).getColor(key)).toThrow(message);
  });

  it('has a colour for every role', () => {
    const values = Object.values(resolver.getParsed()).flatMap(group => Object.values(group));
    // Comparing the empty values with an empty list covers every group at once.
    expect(values.filter(value => !value)).toEqual([]);
    expect(resolver.getParsed()['layout']?.['navigation-active']).toBe('#1F374C');
  });

  it('lists the links of a palette with its own separator, and warns of what is no colour', () => {
    // Set up before the resolver is built, so that a warning from the constructor is counted too.
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const palette = { text: { default: 'ink', link: 'text.default' } };
    const own = new PaletteResolver(palette, { ink: '#123', odd: 'inky' }, { separator: '.' });

    // Just one link is expected: "text.link" names another palette entry, while "text.default"
    // names the colour "ink" directly.
    expect(own.getConnections()).toEqual([
      {
        from: { key: 'text.link', ref: { palette: 'text', color: 'default' } },
        to: { key: 'text.default', ref: 'ink' },
      },
    ]);
    expect(warn).toHaveBeenCalledExactlyOnceWith('following colors are invalid:', [['odd', 'inky']]);
    warn.mockRestore();
  });
});

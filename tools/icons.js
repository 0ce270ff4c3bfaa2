/**
 * Draws the icon set from `icons.txt` and Lucide's outlines, and writes the table of its aliases.
 *
 *   node tools/icons.js
 *
 * Icons of one's own are SVG files in src/assets/icons that `icons.txt` lists as "own".
 */
import { createHash } from 'node:crypto';
import { copyFileSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { format, resolveConfig } from 'prettier';

const LUCIDE = 'node_modules/lucide-static';
const FILES = 'src/assets/icons';
const DATA = 'src/app/shared/media/svg-icon';

/**
 * The word an alias ends in: "home" listed under size s is known as "home--small".
 */
const SIZE_WORDS = { xs: 'xsmall', s: 'small', m: 'medium', lg: 'large' };
/** Small drawings need the stronger line. */
const STROKES = { xs: 2.5, s: 2, lg: 1.5 };
/**
 * It states its own fill, opacity and stroke, or it would inherit those of the svg element around
 * it.
 */
const UNREAD_DOT =
  '<circle cx="21" cy="3" r="4.5" fill="var(--unread,#e5484d)" fill-opacity="1" stroke="none"/>';
/**
 * A drawing names its tone after a slash. One that is missing here, such as "solid", takes the
 * colour of the text.
 */
const TONES = {
  on: 'var(--brand,currentColor)',
  tinted: 'currentColor',
  success: 'var(--success,#18794e)',
  error: 'var(--mat-sys-error,#b42318)',
  gold: '#a87400',
  silver: '#6f7b87',
  bronze: '#a2582a',
};
/** Drawings of single lines enclose nothing that could be filled; "on" fills this area behind them. */
const AREAS = {
  hash: 'M8.7 9h6.6l-.7 6H8z',
  'chart-column': 'M3 3h16a2 2 0 0 1 2 2v16H5a2 2 0 0 1-2-2z',
};

/**
 * A line holds a word, a drawing and its sizes, each with optional aliases. "bell-dot bell
 * s:alert,=ring m" gives bell-dot--s.svg with the aliases "alert--small" and "ring", and
 * bell-dot--m.svg with none. The size "-" leaves the suffix off the file's name, and its aliases
 * need the "=", as it has no size word. A line without sizes gives no icon.
 */
function parse(text) {
  return text
    .split('\n')
    .filter(line => line && !line.startsWith('#'))
    .flatMap(line => {
      const [word, drawing, ...sizes] = line.split(/\s+/);
      return sizes.map(size => {
        const [code, aliases] = size.split(':');
        return {
          file: code === '-' ? `${word}.svg` : `${word}--${code}.svg`,
          drawing,
          code,
          isOn: /-full$/.test(word),
          hasDot: /-dot(-|$)/.test(word),
          aliases: aliases
            ?.split(',')
            .map(alias => (/^=|^$/.test(alias) ? alias.slice(1) : `${alias}--${SIZE_WORDS[code]}`)),
        };
      });
    });
}

function draw({ drawing, code, isOn, hasDot }) {
  // A tone after the slash wins over the "on" that a word ending in "-full" gets by itself.
  const [outline, tone = isOn ? 'on' : undefined] = drawing.split('/');
  const source = readFileSync(path.join(LUCIDE, 'icons', `${outline}.svg`), 'utf8');
  // Keeps what stands inside the svg element; whatever precedes that element is dropped with its
  // tag.
  const shapes = source
    .slice(source.indexOf('>', source.indexOf('<svg')) + 1, source.lastIndexOf('</svg>'))
    .replace(/\s+/g, ' ')
    .replace(/ ?(\/?>) ?/g, '$1')
    .trim();
  // Without a tone nothing is filled, so the area is left out. With one, the group's fill="none"
  // keeps the tint to the area.
  const area = tone && AREAS[outline];
  const drawn = area ? `<path stroke="none" d="${area}"/><g fill="none">${shapes}</g>` : shapes;
  const colour = TONES[tone] ?? 'currentColor';
  // No tone means outlines only, "solid" fills fully, and any other tone fills at a fifth of its
  // strength.
  const fill =
    tone === undefined ? 'fill="none"' : `fill="${colour}"${tone === 'solid' ? '' : ' fill-opacity=".2"'}`;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${fill} stroke="${colour}" ` +
    `stroke-width="${STROKES[code] ?? 1.75}" stroke-linecap="round" stroke-linejoin="round">` +
    `${drawn}${hasDot ? UNREAD_DOT : ''}</svg>\n`
  );
}

/**
 * The path tells prettier which parser to use, and the project's settings for that path apply.
 */
async function writeFormatted(file, text) {
  writeFileSync(file, await format(text, { ...(await resolveConfig(file)), filepath: file }));
}

const icons = parse(readFileSync('tools/icons.txt', 'utf8'));
/**
 * Sorted, so that the order of lines in icons.txt changes neither the imports nor the tag below.
 */
const files = [...new Set(icons.map(icon => icon.file))].sort();

// Whatever icons.txt doesn't list is deleted, an icon of one's own included.
for (const file of readdirSync(FILES)) {
  if (!files.includes(file)) {
    rmSync(path.join(FILES, file));
  }
}
for (const icon of icons.filter(({ drawing }) => drawing !== 'own')) {
  writeFileSync(path.join(FILES, icon.file), draw(icon));
}
// Has to follow the clearing above, which removes the licence because no icon has that name.
copyFileSync(path.join(LUCIDE, 'LICENSE'), path.join(FILES, 'LICENSE'));

/**
 * Stays in the order of icons.txt, since the first entry with an alias wins.
 */
const entries = icons
  .filter(({ aliases }) => aliases)
  .map(({ file, aliases }) => JSON.stringify({ value: file, names: aliases }));
await writeFormatted(
  path.join(DATA, 'icon-alias-table.data.ts'),
  `// Written by tools/icons.js.
  /** Which file stands for a meaning. An alias that stands in several entries belongs to the first. */
  export const ICON_ALIAS_TABLE = { c: [\n${entries.join(',\n')}\n] } as const;`,
);

// Illustrations are large and rare: each is fetched when it is first shown, all others come in one go.
const isIllustration = file => /^illus-|^chat-empty-view|^empty-team/.test(file);
const illustrations = files.filter(isIllustration);
const drawn = files.filter(file => !isIllustration(file));
/**
 * Makes a name that can be imported: "bell-dot--s.svg" becomes "bell_dot__s".
 */
const nameOf = file => file.replace('.svg', '').replaceAll('-', '_');
/**
 * Read back from the folder once the drawing is done, so that illustrations of one's own count
 * too.
 */
const tag = createHash('sha256')
  .update(illustrations.map(file => readFileSync(path.join(FILES, file), 'utf8')).join(''))
  .digest('hex')
  .slice(0, 8);
// The imports climb four folders from DATA to src; moving DATA means changing them as well.
await writeFormatted(
  path.join(DATA, 'icon-set.data.ts'),
  `// Written by tools/icons.js.
  ${drawn.map(file => `import ${nameOf(file)} from '../../../../assets/icons/${file}' with { loader: 'text' };`).join('\n')}

  /** Changes with the illustrations, so that browsers keep their files until then. */
  export const ICON_SET_TAG = '${tag}';

  export const ILLUSTRATIONS = ${JSON.stringify(illustrations)} as const;

  export const DRAWINGS = {
    ${drawn.map(file => `'${file}': ${nameOf(file)}`).join(',\n')}
  };`,
);
console.log(`${files.length} icons, ${entries.length} entries with aliases`);

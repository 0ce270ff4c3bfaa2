/**
 * The texts of the six languages, one flat JSON file each.
 *
 *   node tools/texts.js            checks them: every key used, present and filled in all languages
 *   node tools/texts.js add FILE   adds or changes texts; FILE holds { key: [en, de, fr, it, pt, es] }
 */
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { filesIn } from './steps.js';
import { keyInputsOf, keysUsedIn } from './text-keys.js';

const FOLDER = 'src/assets/i18n';
/**
 * The texts given to `add` are matched to these by position, so the order matters.
 */
const LANGUAGES = ['en-US', 'de-CH', 'fr', 'it', 'pt-BR', 'es-419'];
const fileOf = language => path.join(FOLDER, `common.${language}.json`);
const read = file => JSON.parse(readFileSync(file, 'utf8'));

/** French sets a space before some signs, and no line may break there. */
const typeset = (language, text) =>
  language === 'fr' ? text.replace(/ (?=[:;?!»%])|(?<=«) /g, '\u00a0') : text;

/**
 * Sorted keys keep the place of a text independent of when it was added. French spacing is applied
 * to the whole file, older texts included.
 */
function write(language, texts) {
  const sorted = Object.fromEntries(
    Object.keys(texts)
      .sort()
      .map(key => [key, typeset(language, texts[key])]),
  );
  writeFileSync(fileOf(language), `${JSON.stringify(sorted, null, 2)}\n`);
}

function add(file) {
  const added = Object.entries(read(file));
  // Every entry is checked before the first file is written, so a faulty one leaves all languages
  // as they were.
  for (const [key, texts] of added) {
    if (!Array.isArray(texts) || texts.length !== LANGUAGES.length || texts.some(text => !text?.trim())) {
      throw new Error(`"${key}" needs a text in each of ${LANGUAGES.join(', ')}.`);
    }
  }
  // The new texts are spread last and so replace older ones with the same key.
  LANGUAGES.forEach((language, index) =>
    write(language, {
      ...read(fileOf(language)),
      ...Object.fromEntries(added.map(([key, texts]) => [key, texts[index]])),
    }),
  );
}

/**
 * Tests are left out: a key that only they mention counts as unused.
 */
const sources = () =>
  filesIn('src/app')
    .filter(file => /\.(ts|html)$/.test(file) && !/\.(spec|harness)\.ts$/.test(file))
    .map(file => [file, readFileSync(file, 'utf8')]);

/**
 * "{{ name }} has {count, plural, other {# posts}}" gives name and count; "{# posts}" is no
 * placeholder.
 */
const placeholders = text =>
  [...text.matchAll(/\{\{\s*(\w+)\s*\}\}|\{(\w+)(?:,|\})/g)].map(match => match[1] ?? match[2]);

function check() {
  const problems = [];
  const texts = Object.fromEntries(LANGUAGES.map(language => [language, read(fileOf(language))]));
  // Keys of all languages together, so that one missing from the English file is noticed too.
  const keys = new Set(LANGUAGES.flatMap(language => Object.keys(texts[language])));
  const files = sources();
  const code = files.map(([, source]) => source).join('\n');

  for (const key of keys) {
    const english = placeholders(texts['en-US'][key] ?? '');
    for (const language of LANGUAGES) {
      const text = texts[language][key];
      if (!text?.trim()) {
        // Compared as sorted sets: a translation may reorder or repeat placeholders, but not drop
        // or add one.
        problems.push(`${language}: "${key}" has no text`);
      } else if ([...new Set(english)].sort().join() !== [...new Set(placeholders(text))].sort().join()) {
        problems.push(`${language}: "${key}" has other placeholders than the English text`);
      }
    }
    // A key counts as used when it stands whole between quotes or as the text between two tags.
    // Its dots are escaped, or they would match any character.
    if (
      !code.includes(`'${key}'`) &&
      !new RegExp(`(['"\`]|>\\s*)${key.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}(['"\`]|\\s*<)`).test(code)
    ) {
      problems.push(`"${key}" is used nowhere`);
    }
  }

  // Needs all files at once, as a component may hand its input on to another one's.
  const keyInputs = keyInputsOf(files);
  // The showcase is for developers, and speaks English.
  for (const [file, source] of files.filter(([file]) => !file.includes('/showcase/'))) {
    for (const key of keysUsedIn(file, source, keyInputs).filter(key => !keys.has(key))) {
      problems.push(`${file}: "${key}" has no text (what is no key belongs into tools/not-texts.txt)`);
    }
  }

  // A key that one file uses several times is reported once.
  console.log(
    problems.length
      ? [...new Set(problems)].join('\n')
      : `${keys.size} texts in ${LANGUAGES.length} languages`,
  );
  process.exitCode = problems.length ? 1 : 0;
}

const [command, file] = process.argv.slice(2);
// Any other first word, or none, runs the checks.
if (command === 'add') {
  add(file);
} else {
  check();
}

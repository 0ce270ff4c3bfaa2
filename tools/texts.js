/**
 * The texts of the six languages, one flat JSON file each.
 *
 *   node tools/texts.js            checks them: every key used, present and filled in all languages
 *   node tools/texts.js add FILE   adds or changes texts; FILE holds { key: [en, de, fr, it, pt, es] }
 */
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const FOLDER = 'src/assets/i18n';
const LANGUAGES = ['en-US', 'de-CH', 'fr', 'it', 'pt-BR', 'es-419'];
const fileOf = language => path.join(FOLDER, `common.${language}.json`);
const read = file => JSON.parse(readFileSync(file, 'utf8'));

function write(language, texts) {
  const sorted = Object.fromEntries(
    Object.keys(texts)
      .sort()
      .map(key => [key, texts[key]]),
  );
  writeFileSync(fileOf(language), `${JSON.stringify(sorted, null, 2)}\n`);
}

function add(file) {
  const added = Object.entries(read(file));
  for (const [key, texts] of added) {
    if (!Array.isArray(texts) || texts.length !== LANGUAGES.length || texts.some(text => !text?.trim())) {
      throw new Error(`"${key}" needs a text in each of ${LANGUAGES.join(', ')}.`);
    }
  }
  LANGUAGES.forEach((language, index) =>
    write(language, {
      ...read(fileOf(language)),
      ...Object.fromEntries(added.map(([key, texts]) => [key, texts[index]])),
    }),
  );
}

function sources(folder) {
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter(entry => entry.isFile() && /\.(ts|html)$/.test(entry.name) && !/\.spec\.ts$/.test(entry.name))
    .map(entry => readFileSync(path.join(entry.parentPath, entry.name), 'utf8'))
    .join('\n');
}

const placeholders = text =>
  [...text.matchAll(/\{\{\s*(\w+)\s*\}\}|\{(\w+)(?:,|\})/g)].map(match => match[1] ?? match[2]);

function check() {
  const problems = [];
  const texts = Object.fromEntries(LANGUAGES.map(language => [language, read(fileOf(language))]));
  const keys = new Set(LANGUAGES.flatMap(language => Object.keys(texts[language])));
  const code = sources('src/app');

  for (const key of keys) {
    const english = placeholders(texts['en-US'][key] ?? '');
    for (const language of LANGUAGES) {
      const text = texts[language][key];
      if (!text?.trim()) {
        problems.push(`${language}: "${key}" has no text`);
      } else if ([...new Set(english)].sort().join() !== [...new Set(placeholders(text))].sort().join()) {
        problems.push(`${language}: "${key}" has other placeholders than the English text`);
      }
    }
    if (!new RegExp(`(['"\`]|>\\s*)${key.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}(['"\`]|\\s*<)`).test(code)) {
      problems.push(`"${key}" is used nowhere`);
    }
  }

  // Where a key stands is plain from the code around it: the translation pipe, service and directive.
  const used = [
    /(['"])([\w.:-]+)\1\s*\|\s*translate\b/g,
    /\btranslate(?:Service)?\.(?:instant|get|stream)\(\s*(['"])([\w.:-]+)\1/g,
    /\btrelvaTranslateMsgfmt\b[^>]*>\s*()([\w.:-]+)\s*</g,
    /\b(?:title|message|buttonText|labelText|action|errorMessage)\s*:\s*(['"])([a-z]+(?:_[a-z0-9]+)+)\1/g,
  ];
  for (const pattern of used) {
    for (const match of code.matchAll(pattern)) {
      if (!keys.has(match[2])) {
        problems.push(`"${match[2]}" is used but has no text`);
      }
    }
  }

  console.log(
    problems.length
      ? [...new Set(problems)].join('\n')
      : `${keys.size} texts in ${LANGUAGES.length} languages`,
  );
  process.exitCode = problems.length ? 1 : 0;
}

const [command, file] = process.argv.slice(2);
if (command === 'add') {
  add(file);
} else {
  check();
}

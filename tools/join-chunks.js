/**
 * Joins the files of a build that one visit loads together. The bundler makes a file of its own for whatever
 * the same pages share: well over a hundred small ones before the first post, each with its way to the server.
 */
import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { rolldown } from 'rolldown';

/** Each with all that it imports, unless that stands further up. */
const TOGETHER = {
  main: ['main'],
  session: [
    'app.session',
    'area-providers',
    'error.routes',
    'header.component',
    'main-menu.component',
    'notification-center-dropdown.component',
    'snack-bar-notification.service',
  ],
  feed: ['news-page.component', 'rehearse-post'],
};
/** How many pages make a part of the feed common to the areas: it then stands apart from the feed's own. */
const COMMON = 15;

const HASH = /-[\w-]{8}$/;
const STATIC_IMPORT = /(?:from|import)\s*["'`]\.\/([^"'`]+\.js)["'`]/g;

export async function joinChunks(folder) {
  const scripts = readdirSync(folder).filter(file => file.endsWith('.js'));
  const named = name => {
    const file = scripts.find(script => path.basename(script, '.js').replace(HASH, '') === name);
    if (!file) {
      throw new Error(`The build has no file for "${name}": is it still loaded on demand?`);
    }
    return file;
  };

  const groupOf = new Map();
  const gather = (file, group) => {
    if (!groupOf.has(file)) {
      groupOf.set(file, group);
      const code = readFileSync(path.join(folder, file), 'utf8');
      [...code.matchAll(STATIC_IMPORT)].forEach(([, imported]) => gather(imported, group));
    }
  };
  for (const [group, pages] of Object.entries(TOGETHER)) {
    pages.forEach(page => gather(named(page), group));
  }
  const isIn = group => file => groupOf.get(path.basename(file)) === group;

  const main = named('main');
  /** All that is imported. A worker is a script of its own, and stays as it is. */
  const joined = new Set();
  const bundle = await rolldown({
    input: path.resolve(folder, main),
    external: id => !/^[./]/.test(id),
    preserveEntrySignatures: 'allow-extension',
    treeshake: false,
    plugins: [{ name: 'joined', load: file => void joined.add(file) }],
  });
  const { output } = await bundle.generate({
    minify: { compress: false, mangle: false },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: [
        { name: 'session', test: isIn('session') },
        { name: 'common', test: isIn('feed'), minShareCount: COMMON },
        { name: 'feed', test: isIn('feed') },
      ],
    },
  });
  await bundle.close();

  joined.forEach(file => rmSync(file));
  output.forEach(({ fileName, code }) => writeFileSync(path.join(folder, fileName), code));
  const index = path.join(folder, 'index.html');
  const entry = output.find(({ isEntry }) => isEntry).fileName;
  writeFileSync(index, readFileSync(index, 'utf8').replaceAll(main, entry));
}

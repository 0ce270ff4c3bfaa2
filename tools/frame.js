/**
 * Builds the content frame's host page and its two scripts from src/frame/. The site takes them as
 * assets/content-frame/, and the stand-in server puts them beside every content. Their names begin with
 * "marlune-", so that they meet no file of a content.
 */
import { context } from 'esbuild';
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';

const SOURCE = 'src/frame';
const FOLDER = '.cache/content-frame';
const SCRIPTS = ['annotation', 'search'];

const staticFiles = {
  name: 'static files',
  setup(build) {
    build.onResolve({ filter: new RegExp(`^\\./(${SCRIPTS.join('|')})$`) }, ({ path }) => ({
      path: `./marlune-${path.slice(2)}.js`,
      external: true,
    }));
    build.onEnd(({ outputFiles = [] }) => {
      mkdirSync(FOLDER, { recursive: true });
      copyFileSync(`${SOURCE}/sample.html`, `${FOLDER}/index.html`);
      for (const { path, text } of outputFiles) {
        if (path.endsWith('host-page.js')) {
          const page = readFileSync(`${SOURCE}/host-page.html`, 'utf8');
          const script = () => `<script type="module">${text}</script>`;
          writeFileSync(`${FOLDER}/marlune-frame.html`, page.replace('<!-- host-page.ts -->', script));
        } else {
          writeFileSync(path, text);
        }
      }
    });
  },
};

/** With `watch` it builds again on every change, until the answer's `dispose()`. */
export async function buildFrame({ watch = false } = {}) {
  const builder = await context({
    entryPoints: ['host-page', ...SCRIPTS].map(name => `${SOURCE}/${name}.ts`),
    entryNames: 'marlune-[name]',
    outdir: FOLDER,
    bundle: true,
    format: 'esm',
    target: 'es2022',
    minify: true,
    write: false,
    plugins: [staticFiles],
  });
  await builder.rebuild();
  await (watch ? builder.watch() : builder.dispose());
  return builder;
}

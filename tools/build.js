/**
 * `npm run build`: the site in dist/. The build joins the many small files that several pages share: fewer
 * requests, and they compress better.
 */
import { createRequire } from 'node:module';
import { buildFrame } from './frame.js';
import { joinChunks } from './join-chunks.js';

await buildFrame();
process.env.NG_BUILD_OPTIMIZE_CHUNKS = '1';
const { default: cli } = createRequire(import.meta.url)('@angular/cli');
const status = await cli({ cliArgs: ['build', ...process.argv.slice(2)] });
if (!status) {
  await joinChunks('dist');
}
// The bundler's helper process may outlive a finished build, and would keep this one waiting for ever.
process.exit(status);

/**
 * `npm run build`: the site in dist/. The build then joins the many small files that several pages share:
 * fewer requests, and they compress better.
 */
process.env.NG_BUILD_OPTIMIZE_CHUNKS = '1';
process.argv.splice(2, 0, 'build');
await import('@angular/cli/bin/ng.js');

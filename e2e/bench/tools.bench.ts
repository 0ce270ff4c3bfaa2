/*
 * Times one type check of the client that writes no files. The call blocks until the compiler ends
 * and throws if it reports errors, so wrong types fail the test too.
 */
import { execFileSync } from 'node:child_process';
import { test } from '../support';
import { figure } from './measure';

test('the types of the client are checked', () => {
  const start = performance.now();
  execFileSync('npx', ['tsc', '-p', 'tsconfig.app.json', '--noEmit']);
  figure('tools: type check of the whole client', (performance.now() - start) / 1000, 15, 's');
});

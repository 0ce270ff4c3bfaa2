/** `npm start`: the stand-in server and the client, each restarted by its own changes. */
import { spawn } from 'node:child_process';
import { ensurePackages } from './setup.js';

ensurePackages();

const children = [
  spawn('npx', ['tsx', 'watch', '--clear-screen=false', 'platform/main.ts'], { stdio: 'inherit' }),
  spawn('npx', ['ng', 'serve', ...process.argv.slice(2)], { stdio: 'inherit' }),
];

const stop = () => children.forEach(child => child.kill());
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
children.forEach(child =>
  child.on('exit', code => {
    stop();
    process.exitCode ??= code ?? 0;
  }),
);

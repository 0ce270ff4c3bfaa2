/** `npm start`: the stand-in server and the client, each restarted by its own changes. */
import { spawn } from 'node:child_process';
import { ensurePackages } from './setup.js';

const SERVER = 'http://localhost:3000';
const CLIENT = 'http://localhost:4200';

ensurePackages();
// Imported only now: it needs one of the packages.
const { buildFrame } = await import('./frame.js');
const frameBuilder = await buildFrame({ watch: true });

// Started without npx, which would outlive them or leave them behind.
const run = (...args) => spawn(process.execPath, args, { stdio: 'inherit' });
const children = [
  run('node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'platform/main.ts'),
  run('node_modules/@angular/cli/bin/ng.js', 'serve', ...process.argv.slice(2)),
];

let isStopping = false;
const stop = () => {
  isStopping = true;
  void frameBuilder.dispose();
  children.forEach(child => child.kill());
};
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
children.forEach(child =>
  child.on('exit', code => {
    stop();
    process.exitCode ??= code ?? 0;
  }),
);

async function textAt(address) {
  while (!isStopping) {
    try {
      return await (await fetch(address)).text();
    } catch {
      await new Promise(resolve => setTimeout(resolve, 300));
    }
  }
  return '';
}

const [accounts] = await Promise.all([textAt(SERVER), textAt(CLIENT)]);
if (!isStopping) {
  console.log(`\nMarlune runs at ${CLIENT}\n\n${accounts}\n`);
  console.log(`Mails and text messages to these people show at ${SERVER}/outbox\n`);
}

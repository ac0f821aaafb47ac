// npm run dev: the school, and beside it the app. Both follow each change.
import './checkNode.cjs';
import { spawn } from 'node:child_process';
import { readDotEnv } from '../server/core/readDotEnv.mjs';
import { endWithNpm } from './endWithNpm.mjs';
import { prepare, root } from './prepare.mjs';

process.chdir(root);
readDotEnv();
const { isReady } = await prepare();
await isReady;
process.env.EXPO_PUBLIC_SERVER = `http://127.0.0.1:${process.env.SCHOOL_PORT || 4002}`;
process.env.EXPO_OFFLINE = '1';
process.env.EXPO_NO_TELEMETRY = '1';

// Node's own --watch loses a file once git or an editor has put a new one in its place. This one follows what the school
// imports, and has to be told of the engine, whose threads run a bundle.
const watch = ['watch', '--clear-screen=false', '--include=server/engine'];
const school = ['node_modules/tsx/dist/cli.mjs', ...watch, 'server/main.ts'];
// The next free port from 8081 on.
const app = ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', '0'];
// A second signal would cut the school off while it closes: Ctrl+C reaches this process alone, and each child hears of it once.
const options = { stdio: ['ignore', 'pipe', 'inherit'], detached: process.platform !== 'win32' };
const children = [school, app].map((args) => spawn(process.execPath, args, options));

const end = () => children.splice(0).forEach((child) => child.kill());
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, end);
for (const child of children) {
  // On a terminal of its own the bundler would take the keys, and Ctrl+C with them.
  child.stdout.pipe(process.stdout);
  child.once('exit', end);
}
endWithNpm();

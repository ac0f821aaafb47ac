// npm test: everything that must hold before a change lands, or only the flows that are named. The first failure ends it all.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { findChromium } from './chromium.mjs';
import { must, prepare, root } from './prepare.mjs';

const windows = process.platform === 'win32';
const running = new Set();

/** Each step leads a group of its own, and with it end the processes that it has started. */
process.on('exit', () => {
  for (const child of running) {
    try {
      process.kill(windows ? child.pid : -child.pid);
    } catch {
      // It has just ended by itself.
    }
  }
});
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(1));

/** What a step prints is shown when it fails; with `isShown` at once. */
async function step(name, command, { isShown = false } = {}) {
  const output = isShown ? 'inherit' : 'pipe';
  const child = spawn(command, { cwd: root, shell: true, detached: !windows, stdio: ['ignore', output, output] });
  running.add(child);
  let printed = '';
  for (const stream of [child.stdout, child.stderr])
    stream?.setEncoding('utf8').on('data', (text) => (printed += text));
  const [code] = await once(child, 'close');
  running.delete(child);
  console.log(`${code === 0 ? '✓' : '✗'} ${name}, after ${Math.round(process.uptime())} s`);
  if (code === 0) return;
  console.log(printed);
  process.exit(1);
}

const build = (...platforms) =>
  `node -e "import('./scripts/prepare.mjs').then(({ build }) => build('${platforms}'.split(',')))"`;
const cache = 'node_modules/.cache';

const isReady = prepare();
process.env.CHROMIUM = findChromium();

const flows = process.argv.slice(2);
if (flows.length > 0) {
  await isReady;
  await step('the web app', build('web'));
  must('npx', ['playwright', 'test', ...flows]);
  process.exit();
}

const checks = [
  step('types', `npx tsc --noEmit --incremental --tsBuildInfoFile ${cache}/types.json`),
  step('lint', `npx eslint . --max-warnings 0 --cache --cache-location ${cache}/eslint/`),
  step('format', 'npx prettier --check --log-level warn --cache .'),
];
await step('the web app', build('web'));
checks.push(step('the apps for Android and iOS', build('android', 'ios')));
await isReady;
// Two phones and the bundler leave cores idle.
await step('first steps on Android and iOS', 'npx jest -c tests/phones/jest.config.mjs');
await Promise.all(checks);
await step('units', 'npx vitest run');
// They take all cores. Beside anything else a browser would wait, and a child's patience with it.
await step('flows in the browser', 'npx playwright test', { isShown: true });

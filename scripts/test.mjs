// npm test: everything that must hold before a change lands, or only the flows that are named. The first failure ends it all.
import { findChromium } from './chromium.mjs';
import { must, prepare, runBeside } from './prepare.mjs';

/** What a step prints is shown when it fails; with `isShown` at once. */
async function step(name, command, { isShown = false } = {}) {
  const output = isShown ? 'inherit' : 'pipe';
  const { status, printed } = await runBeside(command, [], { shell: true, stdio: ['ignore', output, output] });
  console.log(`${status === 0 ? '✓' : '✗'} ${name}, after ${Math.round(process.uptime())} s`);
  if (status === 0) return;
  console.log(printed);
  process.exit(1);
}

const build = (...platforms) =>
  `node -e "import('./scripts/prepare.mjs').then(({ build }) => build('${platforms}'.split(',')))"`;
const cache = 'node_modules/.cache';

const { isReady } = await prepare();
process.env.CHROMIUM = findChromium();

const flows = process.argv.slice(2);
if (flows.length > 0) {
  await isReady;
  await step('the web app', build('web'));
  must('node_modules/@playwright/test/cli.js', 'test', ...flows);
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

// What every command needs first: the packages of the lock file, and the bundles.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { clearInterval, setInterval } from 'node:timers';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import { readDotEnv } from '../server/core/readDotEnv.mjs';
import { isRunning } from './isRunning.mjs';
import { publish, STAMP } from './publish.mjs';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

const windows = process.platform === 'win32';

/** Runs Node, whose failure ends this process too. */
export function must(...args) {
  const { status } = spawnSync(process.execPath, args, { cwd: root, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

const ENDINGS = ['SIGINT', 'SIGTERM', 'SIGHUP'];

/** Runs a command beside this process, and ends it with this one: whole, with the processes that it has started. */
export async function runBeside(command, args = [], { ending = 'SIGTERM', ...options } = {}) {
  const end = () => {
    try {
      process.kill(windows ? child.pid : -child.pid, ending);
    } catch {
      // It has just ended by itself.
    }
  };
  const endBoth = (signal) => {
    end();
    process.kill(process.pid, signal);
  };
  process.once('exit', end);
  for (const signal of ENDINGS) process.once(signal, endBoth);
  const child = spawn(command, args, { cwd: root, stdio: ['ignore', 'pipe', 'pipe'], detached: !windows, ...options });
  let printed = '';
  for (const stream of [child.stdout, child.stderr])
    stream?.setEncoding('utf8').on('data', (text) => (printed += text));
  const [status, signal] = await once(child, 'close');
  process.off('exit', end);
  for (const signal of ENDINGS) process.off(signal, endBoth);
  return { status, signal, printed };
}

/** What it prints is shown only if it fails, and that ends this process too. */
async function mustQuietly([command, ...args], { explain = (printed) => printed, ...options } = {}) {
  const { status, signal, printed } = await runBeside(command, args, options);
  if (status === 0) return;
  console.error(
    signal ? `This was ended from outside, by ${signal}; Linux does so when the memory is full.` : explain(printed),
  );
  process.exit(1);
}

const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '');
const digest = (...texts) => createHash('sha256').update(texts.join('\n')).digest('hex');

const installed = join(root, 'node_modules', '.installed');
/** The database is compiled for one edition of Node. */
const packagesWanted = () => digest(read(join(root, 'package-lock.json')), process.versions.modules);

export const isPrepared = () => read(installed) === packagesWanted();

/** On Windows `npm` is a script for a shell, and nobody ends what a shell there has started: Node runs npm itself. */
const npm = windows ? [process.execPath, join(dirname(process.execPath), 'node_modules/npm/bin/npm-cli.js')] : ['npm'];

/** Installs the packages. `isReady` waits until the database is compiled too, without which bundles can be built. */
export async function prepare() {
  if (isPrepared()) return { isReady: Promise.resolve() };
  // What else .env says is for the school alone: a keeper's settings must not change what the tests play.
  readDotEnv('npm_config_');
  const wanted = packagesWanted();
  process.stdout.write('Installing packages, which can take minutes');
  const dots = setInterval(() => process.stdout.write('.'), 2000);
  const quickly = ['--ignore-scripts', '--no-audit', '--no-fund', '--no-progress', '--loglevel=error'];
  // Asked to end, npm goes on for a minute and then takes all packages away, also those of the next start.
  await mustQuietly([...npm, 'ci', '--include=dev', ...quickly], { ending: 'SIGKILL', explain: (why) => `\n${why}` });
  clearInterval(dots);
  console.log(' done');
  return { isReady: compileDatabase(wanted) };
}

async function compileDatabase(wanted) {
  console.log('Compiling the database…');
  await mustQuietly([...npm, 'rebuild', '--loglevel=error'], { explain: whyNotCompiled });
  writeFileSync(installed, wanted);
}

/** What brings a compiler to machines without a package manager. */
const toolbox = {
  win32: ' (see "Install Additional Tools for Node.js" in the Start menu)',
  darwin: ' (see "xcode-select --install")',
};

/** A ready-made database has to come from abroad, and the compiler's own complaints fill a thousand lines. */
function whyNotCompiled(complaints) {
  const tools = windows
    ? (complaints.match(/Could not find any (Python|Visual Studio)/) ?? []).slice(1)
    : ['python3', 'make', 'g++'].filter((name) => spawnSync(name, ['--version']).status !== 0);
  const headers = /headers/.test(complaints) && "Node's headers, which come from nodejs.org";
  const missing = tools.length ? tools.join(', ') + (toolbox[process.platform] ?? '') : headers;
  if (!missing) return `${complaints}\nThe database can't be compiled; the reason stands above.`;
  return `No ready-made database could be fetched, nor can one be compiled, since this machine lacks: ${missing}.
With this line in the file .env, the next start fetches one from a mirror:
npm_config_better_sqlite3_binary_host=https://registry.npmmirror.com/-/binary/better-sqlite3`;
}

const sources = [
  ...['app', 'pages', 'src', 'assets', 'public', 'index.ts', 'index.web.ts'],
  ...['app.json', 'metro.config.mjs', 'scripts/minify.cjs', 'package.json', 'package-lock.json', 'tsconfig.json'],
];

function newest(path) {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat) return 0;
  if (!stat.isDirectory()) return stat.mtimeMs;
  return readdirSync(path).reduce((latest, name) => Math.max(latest, newest(join(path, name))), stat.mtimeMs);
}

/** By the endings under which the server looks for them: a fifth of the bytes where a browser takes Brotli, which wants https. */
const packers = { br: promisify(brotliCompress), gz: promisify(gzip) };

async function packScripts(folder) {
  if (!existsSync(folder)) return;
  const scripts = readdirSync(folder, { recursive: true }).filter((name) => /\.(js|css)$/.test(name));
  const pack = async (file, ending) => writeFileSync(`${file}.${ending}`, await packers[ending](readFileSync(file)));
  await Promise.all(scripts.flatMap((name) => Object.keys(packers).map((ending) => pack(join(folder, name), ending))));
}

/** The page brings the app's script by itself, and knows by its length whether it has come whole. */
function tellLength(folder) {
  const page = join(folder, 'index.html');
  const call = (_, address) => `<script>openApp('${address}', ${statSync(join(folder, address)).size})</script>`;
  writeFileSync(page, read(page).replace(/<script src="([^"]+)" defer><\/script>/, call));
}

/** A folder for this process to build in. What killed builds have left goes. */
function openWorkshop() {
  const workshops = join(root, '.expo', 'workshops');
  mkdirSync(workshops, { recursive: true });
  for (const pid of readdirSync(workshops))
    if (!isRunning(Number(pid))) rmSync(join(workshops, pid), { recursive: true, force: true });
  return join(workshops, String(process.pid));
}

/** Bundles for the given platforms, unless they lie there, made from these sources with these settings. `first` comes before any work. */
export async function build(platforms, first = () => {}) {
  const folder = join(root, platforms.includes('web') ? 'dist' : '.expo/bundles');
  const latest = Math.max(...sources.map((name) => newest(join(root, name))));
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const wanted = digest(latest, ...platforms, ...settings.sort());
  if (read(join(folder, STAMP)) === wanted) return;
  await first();
  console.log(`Building the app for ${platforms.join(' and ')}, which can take minutes…`);
  const workshop = openWorkshop();
  const bundler = [process.execPath, 'node_modules/expo/bin/cli', 'export', '--output-dir', workshop];
  // Whoever opens the school has read .env already. Tests don't: by its settings they would play against the real school.
  const env = { ...process.env, EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
  await mustQuietly([...bundler, ...platforms.flatMap((name) => ['-p', name])], { env });
  if (platforms.includes('web')) tellLength(workshop);
  await packScripts(join(workshop, '_expo'));
  writeFileSync(join(workshop, STAMP), wanted);
  publish(workshop, folder);
}

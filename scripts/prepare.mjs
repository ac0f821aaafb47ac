// What every command needs first: the packages of the lock file, and the bundles.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Worker } from 'node:worker_threads';
import { gzipSync } from 'node:zlib';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

const windows = process.platform === 'win32';

export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: 'inherit', shell: windows, ...options });
  if (error) console.error(error.message);
  return status ?? 1;
}

export function must(command, args, options) {
  const status = run(command, args, options);
  if (status !== 0) process.exit(status);
}

const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '');
const digest = (...texts) => createHash('sha256').update(texts.join('\n')).digest('hex');

/** Installs the packages. What is returned waits until the database is compiled too, without which bundles can be built. */
export async function prepare() {
  // The database is compiled for one edition of Node.
  const wanted = digest(read(join(root, 'package-lock.json')), process.versions.modules);
  const stamp = join(root, 'node_modules', '.installed');
  if (read(stamp) === wanted) return;
  process.stdout.write('Installing packages, which can take minutes');
  // This thread waits for npm.
  const dots = new Worker("setInterval(() => require('fs').writeSync(1, '.'), 2000)", { eval: true });
  must('npm', ['ci', '--ignore-scripts', '--no-audit', '--no-fund', '--no-progress', '--loglevel=error']);
  void dots.terminate();
  console.log(' done\nCompiling the database…');
  const compiler = spawn('npm', ['rebuild', '--loglevel=error'], {
    cwd: root,
    shell: windows,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  const [status] = await once(compiler, 'close');
  if (status !== 0) process.exit(1);
  writeFileSync(stamp, wanted);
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

/** Browsers get the scripts packed, a quarter of the bytes. */
function packScripts(folder) {
  if (!existsSync(folder)) return;
  for (const name of readdirSync(folder, { recursive: true })) {
    const file = join(folder, name);
    if (/\.(js|css)$/.test(name)) writeFileSync(`${file}.gz`, gzipSync(readFileSync(file)));
  }
}

/** Bundles for the given platforms, unless they lie there, made from these sources with these settings. */
export function build(platforms) {
  // The school serves dist/, and the bundler empties its folder first.
  const folder = platforms.includes('web') ? 'dist' : '.expo/bundles';
  const latest = Math.max(...sources.map((name) => newest(join(root, name))));
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const wanted = digest(latest, ...platforms, ...settings.sort());
  const stamp = join(root, folder, '.built');
  if (read(stamp) === wanted) return;
  console.log(`Building the app for ${platforms.join(' and ')}…`);
  const args = ['expo', 'export', '--output-dir', folder, ...platforms.flatMap((name) => ['-p', name])];
  must('npx', args, { env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' } });
  packScripts(join(root, folder, '_expo'));
  writeFileSync(stamp, wanted);
}

// npm run bench: ratios against a known yardstick in the same run, never a verdict.
import { readdirSync } from 'node:fs';
import { must, prepare } from './prepare.mjs';

const { isReady } = await prepare();
await isReady;
const wanted = process.argv.slice(2);
for (const file of readdirSync(new URL('../bench', import.meta.url)).sort()) {
  if (!file.endsWith('.ts') || (wanted.length && !wanted.some((name) => file.includes(name)))) continue;
  const show = `import('./bench/${file}').then((bench) => (bench.run ?? bench.default.run)()).then((lines) => lines.forEach((line) => console.log(line)))`;
  must('--import', 'tsx', '--input-type=module', '-e', show);
}

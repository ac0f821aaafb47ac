// Runs before there are packages, so it is plain JavaScript.
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import util from 'node:util';

/** Takes the settings in .env into the environment, where what is set already counts more. */
export function readDotEnv(file = fileURLToPath(new URL('../../.env', import.meta.url))) {
  if (!existsSync(file)) return;
  // Some editors put a mark before the first name.
  const settings = util.parseEnv(readFileSync(file, 'utf8').replace(/^\ufeff/, ''));
  for (const [name, value] of Object.entries(settings)) process.env[name] ??= value;
}

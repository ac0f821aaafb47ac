// Runs before there are packages, so it is plain JavaScript.
import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import util from 'node:util';
import { readText } from './readSettings.cjs';

/** Takes the settings in .env whose names begin so into the environment, where what is set already counts more. */
export function readDotEnv(beginning = '', file = fileURLToPath(new URL('../../.env', import.meta.url))) {
  if (!existsSync(file)) return;
  for (const [name, value] of Object.entries(util.parseEnv(readText(file))))
    if (name.startsWith(beginning)) process.env[name] ??= value;
}

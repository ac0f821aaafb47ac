import { readFile, stat } from 'node:fs/promises';
import { basename } from 'node:path';
import { promisify } from 'node:util';
import { type AsyncZippable, zip } from 'fflate';
import { locateFile, sendBytes, sendFile } from '../core/files';
import type { School } from '../core/school';

/** Off the main thread: a script of some megabytes takes a third of a second. */
const pack = promisify<AsyncZippable, Uint8Array>(zip);

/**
 * The update server: "pkg/version.txt", and for each platform "filelist.json" with the files that it names. A script is
 * asked for as a zip archive; one that nobody has packed is packed here, once for all who ask.
 */
export function updates(school: School) {
  const folder = school.settings.packages;
  const archives = new Map<string, { edition: number; bytes: Promise<Buffer> }>();

  school.page('/pkg/', {}, async ({ path, request, response }) => {
    const name = path.slice('/pkg'.length);
    if (sendFile(folder, name, request, response)) return;
    const script = /\.(js|bundle)\.zip$/.test(name) ? locateFile(folder, name.replace(/\.zip$/, '')) : undefined;
    if (script) sendBytes(await archiveOf(script), 'application/zip', request, response);
    else response.writeHead(404).end();
  });

  async function archiveOf(script: string): Promise<Buffer> {
    const edition = (await stat(script)).mtimeMs;
    const known = archives.get(script);
    if (known?.edition === edition) return known.bytes;
    const bytes = readFile(script).then(async (text) => Buffer.from(await pack({ [basename(script)]: text })));
    archives.set(script, { edition, bytes });
    return bytes;
  }
}

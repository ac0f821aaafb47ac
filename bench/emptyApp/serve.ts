import { execFileSync } from 'node:child_process';
import { createReadStream } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { root } from '../../scripts/prepare.mjs';

/** An app of the same toolkit that shows one word, and where it is served. */
export async function serveEmptyApp() {
  const folder = join(tmpdir(), 'empty-app');
  const args = [join(root, 'node_modules/expo/bin/cli'), 'export', '-p', 'web', '--output-dir', folder];
  const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };
  execFileSync(process.execPath, args, { cwd: join(root, 'bench', 'emptyApp'), env, stdio: 'pipe' });
  const server = createServer(({ url }, response) => {
    response.setHeader('Content-Type', url!.endsWith('.js') ? 'text/javascript' : 'text/html');
    createReadStream(join(folder, url!.includes('.') ? url! : 'index.html'))
      .on('error', () => response.writeHead(404).end())
      .pipe(response);
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, server };
}

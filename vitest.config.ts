import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url).href);

export default defineConfig({
  resolve: {
    alias: { '@assets': at('./assets'), '@': at('./src') },
    // The connection, the HTTP client and the learner's record run in Node with the browser's editions of the services.
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.mjs', '.js', '.json'],
  },
  test: {
    include: ['src/**/*.test.ts', 'server/**/*.test.ts', 'pages/**/*.test.ts'],
    // A worker's process runs file after file; the setup gives each of them modules of its own.
    isolate: false,
    setupFiles: ['vitest.setup.ts'],
    // Times to give up, for machines that have much else to do.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 20_000 } },
  },
});

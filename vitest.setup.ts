import { afterEach, vi } from 'vitest';

vi.resetModules();

/** The worker reads its runner's answers only between tests, if they compute in one go. Taken before a test fakes the timers. */
const { setImmediate } = globalThis;
afterEach(() => new Promise((resolve) => setImmediate(resolve)));

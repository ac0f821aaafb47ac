import Environment from '@react-native/jest-preset/jest/react-native-env.js';
import { WebSocket } from 'ws';

/** Gives the app the network of the process around it. */
export default class Phone extends Environment {
  constructor(...settings) {
    super(...settings);
    Object.assign(this.global, { outerFetch: globalThis.fetch, OuterSocket: WebSocket });
  }

  async teardown() {
    await super.teardown();
    // Left to itself, the process takes its large heap apart first, and the runner doesn't wait that long.
    process.once('beforeExit', () => process.exit());
  }
}

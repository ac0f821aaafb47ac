import Environment from '@react-native/jest-preset/jest/react-native-env.js';
import { WebSocket } from 'ws';

/** Gives the app the network of the process around it. */
export default class Phone extends Environment {
  constructor(...settings) {
    super(...settings);
    Object.assign(this.global, { outerFetch: globalThis.fetch, OuterSocket: WebSocket });
  }
}

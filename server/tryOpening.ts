/** Before the minutes of a build: what would keep the school shut after them is said now. */
import { SetupFault } from './core/settings';
import { tryOpening } from './school';

tryOpening().then(
  () => process.exit(),
  (error: unknown) => {
    console.error(error instanceof SetupFault ? error.message : error);
    process.exit(1);
  },
);

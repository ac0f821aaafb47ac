import { isOperatorNamed } from '@/school';
import { SetupFault } from './core/settings';
import { threadProgram } from './engine/pool';
import { chooseAllSets } from './problems';
import { openSchool } from './school';

// Before anybody waits for an answer.
chooseAllSets();
threadProgram();
openSchool({ kept: 0 }).then(
  ({ school, addresses, stop }) => {
    const time = new Date().toLocaleString('en-GB', { weekday: 'long', hour: '2-digit', minute: '2-digit' });
    console.log(`\n  The school is open: ${addresses.join('  ')}`);
    console.log(`  Its clock says ${time}. If the children's says something else, set TZ.`);
    if (!isOperatorNamed)
      console.log('  Parents read a made-up company and mail address: set EXPO_PUBLIC_COMPANY and EXPO_PUBLIC_EMAIL.');
    console.log();
    // The rooms that the app shares warn of every text that they can't read, and anybody may send such.
    console.warn = () => school.printRarely("A device sends what can't be read.");
    // Ctrl+C reaches this process twice: from the terminal, and from npm. SIGHUP comes when the terminal's window is closed.
    let stopping: Promise<void> | undefined;
    for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => (stopping ??= stop()));
    // Left to end by itself, Node aborts where its terminal is gone, and may leave its whole memory in a file.
    process.on('SIGHUP', () => void stopping?.then(() => process.kill(process.pid, 'SIGKILL')));
  },
  (error: unknown) => {
    console.error(error instanceof SetupFault ? error.message : error);
    process.exit(1);
  },
);

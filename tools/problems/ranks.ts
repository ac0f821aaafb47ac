/** What is taken off the reading of a theme that is easy to follow for its length; seki is harder than it looks. */
const EASE: Record<string, number> = {
  ladder: 5,
  doubleAtari: 1.5,
  snapback: 3.5,
  connectAndDie: 3.5,
  net: 1.8,
  seki: -2,
};

/** The reading from which the second, third and fourth rank begin. */
const STEPS = [4.5, 7, 9.5];
/** Closed groups leave less to look at. */
const GROUP_STEPS: Record<string, number[]> = {
  eyes: [4.5, 7, 9],
  eyeSpace: [4.5, 7, 9],
  lifeDeath: [4.5, 7, 9],
  seki: [4.5, 7, 9],
  ko: [5, 7, 9],
};

/** How hard a problem is, from 1 (25 to 20 kyu) to 4 (6 kyu and better), by how much there is to read and to look at. */
export function rankOf(theme: string, looks: number, lines: number[][]): number {
  const moves = (Math.max(...lines.map((line) => line.length)) + 1) / 2;
  const reading = moves * 2 + (lines.length > 2 ? 2 : 0) + Math.max(0, looks - 6) * 0.4 - (EASE[theme] ?? 0);
  return (GROUP_STEPS[theme] ?? STEPS).reduce((rank, step) => rank + (reading >= step ? 1 : 0), 1);
}

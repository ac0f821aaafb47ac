import { cpSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** Says what a build was made of. It comes last, so what was cut short is built anew. */
export const STAMP = '.built';

const HOUR = 3600_000;

const filesIn = (folder) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => relative(folder, join(entry.parentPath, entry.name)));

const dateOf = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs;

/** From another volume a file can only be copied, which takes a while, so that happens beside its place. */
function move(file, place) {
  try {
    renameSync(file, place);
  } catch (error) {
    if (error.code !== 'EXDEV') throw error;
    const copy = `${place}.${process.pid}`;
    cpSync(file, copy, { preserveTimestamps: true });
    renameSync(copy, place);
  }
}

/**
 * Brings a finished build to where an open school may serve it: each file takes its place whole, and the page after all
 * that it names. What only the build before has stays for those who have its page open; what is older goes.
 */
export function publish(build, folder) {
  const before = dateOf(join(folder, STAMP)) ?? 0;
  const names = filesIn(build);
  const turn = (name) => ['index.html', STAMP].indexOf(name);
  for (const name of names.sort((a, b) => turn(a) - turn(b))) {
    mkdirSync(dirname(join(folder, name)), { recursive: true });
    move(join(build, name), join(folder, name));
  }
  rmSync(build, { recursive: true });
  const left = filesIn(folder).filter((name) => !names.includes(name));
  for (const file of left.map((name) => join(folder, name)))
    if (dateOf(file) < before - HOUR) rmSync(file, { force: true });
}

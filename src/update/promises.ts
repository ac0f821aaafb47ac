import type { FileApi, FileCallback } from '@/platform/files.types';

const outcome = <T>(start: (callback: FileCallback<T>) => void) =>
  new Promise<T>((resolve, reject) =>
    start((result, error) => (result === false ? reject(error) : resolve(result as T))),
  );

/** The file operations as promises that fail with the operation's error. */
export const operations = (files: FileApi) => ({
  read: (path: string) => outcome<string>((done) => files.readFile(path, done)),
  write: (path: string, text: string) => outcome<true>((done) => files.writeFile(path, text, done)),
  copy: (source: string, target: string) => outcome<true>((done) => files.copyFile(source, target, done)),
  remove: (path: string) => outcome<true>((done) => files.remove(path, done)),
  rename: (path: string, target: string) => outcome<true>((done) => files.rename(path, target, done)),
  list: (path: string) => outcome<string[]>((done) => files.readdir(path, done)),
  isFileExists: (path: string) => new Promise<boolean>((resolve) => files.isExits(path, (there) => resolve(there))),
});

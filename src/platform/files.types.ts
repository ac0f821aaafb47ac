import type { Buffer } from './buffer';

/** A success value first; on failure false (or nothing) and the error. */
export type FileCallback<T> = (result: T | false, error?: unknown) => void;

/** "binary" reads and writes bytes, "base64" their base64 text. */
export type FileEncoding = 'utf8' | 'binary' | 'base64';

interface FileRecord {
  uri: string;
  size: number;
  isDirectory: boolean;
  /** Unix seconds */
  modificationTime: number;
}

/** Each ends with "/"; one that the platform doesn't have is empty. */
interface Folders {
  documentPath: string;
  mainBundlePath: string;
  TemporaryDirectoryPath: string;
  LibraryDirectoryPath: string;
  ExternalDirectoryPath: string;
  sdcardPath: string;
}

/**
 * Paths are plain, or "res://" with a resource packed into the Android app (its last component names it), or
 * "assets://" with a file among the Android app's assets.
 */
export interface FileApi extends Folders {
  supportFile: boolean;

  readFile(path: string, callback: FileCallback<string>, encoding?: 'utf8' | 'base64'): void;
  readFile(path: string, callback: FileCallback<Buffer>, encoding: 'binary'): void;
  /** A missing folder is made. "binary" takes bytes or a binary text. */
  writeFile(path: string, data: string | Buffer, callback?: FileCallback<true>, encoding?: FileEncoding): void;
  copyFile(source: string, target: string, callback: FileCallback<true>): void;
  readdir(path: string, callback: FileCallback<string[]>): void;
  isExits(path: string, callback: FileCallback<boolean>): void;
  mkdir(path: string, callback?: FileCallback<true>): void;
  remove(path: string, callback?: FileCallback<true>): void;
  rename(path: string, target: string, callback: FileCallback<true>): void;
  stat(path: string, callback: (record?: FileRecord, error?: unknown) => void): void;
  /** the MD5 digest of a file's bytes, in lowercase hex */
  md5(path: string): Promise<string>;
  /** The distribution channel of the app package. */
  readChannel(): Promise<string>;
  normalPath(path: string): string;
  /** Ends when the file is in place; fails with the last of its attempts. A script bundle comes zipped. */
  downloadFile(source: string, target: string, attempts?: number): Promise<void>;
}

/** What the file layer needs of a platform. Every operation fails by rejecting. */
export interface FileSystem extends Folders {
  readText(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array>;
  write(path: string, data: string | Uint8Array): Promise<void>;
  copy(source: string, target: string): Promise<void>;
  list(path: string): Promise<string[]>;
  exists(path: string): Promise<boolean>;
  /** with all parents */
  makeFolder(path: string): Promise<void>;
  remove(path: string): Promise<void>;
  move(path: string, target: string): Promise<void>;
  stat(path: string): Promise<FileRecord>;
  md5(path: string): Promise<string>;
  /** Fails unless the server sends the file. */
  download(source: string, target: string): Promise<void>;
  readChannel(): Promise<string>;
}

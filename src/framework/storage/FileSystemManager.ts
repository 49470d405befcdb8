/*
 * Passes file calls on to one file system that can be exchanged while the game runs, so that
 * callers keep a single object. The `userData` folder serves them until `useLocalStorage` is
 * called, local storage afterwards. The exchange copies nothing: files written before it can't be
 * found through this object after it.
 */
import { Singleton } from '../base/Singleton';
import type { FileData, FileSystem } from './FileSystem';
import { LocalStorageFileSystemManager } from './LocalStorageFileSystemManager';
import { userDataFileSystemManager } from './UserDataFileSystem';

/** The game's file system: the native build's files, or local storage if the host has none. */
export class FileSystemManager extends Singleton<FileSystemManager>() implements FileSystem {
  private current: FileSystem = userDataFileSystemManager;

  /** Switches to local storage permanently. */
  useLocalStorage(): void {
    // The new object holds no data of its own, as its files are local storage entries, so a second
    // call loses nothing. An operation already running on the former file system ends there.
    this.current = new LocalStorageFileSystemManager();
  }

  exists(path: string): Promise<boolean> {
    return this.current.exists(path);
  }
  existsSync(path: string): boolean {
    return this.current.existsSync(path);
  }
  getFileSize(path: string): Promise<number> {
    return this.current.getFileSize(path);
  }
  readFile(path: string, encoding?: string): Promise<FileData | null> {
    return this.current.readFile(path, encoding);
  }
  readFileSync(path: string, encoding?: string): FileData | null {
    return this.current.readFileSync(path, encoding);
  }
  writeFile(path: string, data: FileData, encoding?: string): Promise<void> {
    return this.current.writeFile(path, data, encoding);
  }
  writeFileSync(path: string, data: FileData, encoding?: string): void {
    this.current.writeFileSync(path, data, encoding);
  }
  appendFile(path: string, data: FileData, encoding?: string): Promise<void> {
    return this.current.appendFile(path, data, encoding);
  }
  appendFileSync(path: string, data: FileData, encoding?: string): void {
    this.current.appendFileSync(path, data, encoding);
  }
  removeFile(path: string): Promise<void> {
    return this.current.removeFile(path);
  }
  removeFileSync(path: string): void {
    this.current.removeFileSync(path);
  }
  /**
   * The `userData` folder uses `archive` alone and resolves to false for a damaged archive. Local
   * storage reads `bytes`, fills `output` and rejects if they are damaged, so callers must handle
   * both.
   */
  unzip(archive: string, target: string, bytes: Uint8Array, output: Map<string, Uint8Array>): Promise<boolean> {
    return this.current.unzip(archive, target, bytes, output);
  }
}

import { DownloadCache } from '#engine/host/downloadCache';
import { Logger } from '../log/Logger';
import type { FileData } from '../storage/FileSystem';
import { FileSystemManager } from '../storage/FileSystemManager';
import { HttpUtil } from '../util/HttpUtil';
import { isBareFileName } from './isBareFileName';
import { WorkQueue } from './WorkQueue';

type Kind = 'arraybuffer' | 'text';
type Content<K extends Kind> = K extends 'text' ? string : Uint8Array;

const logger = new Logger('ResManager');

/** Thrown if a downloaded file can't be read. The file isn't stored. */
export class DamagedContent extends Error {}

/** Loads files of the content server: from memory, else from the device, else by download. */
export class ContentFiles {
  /** Whether downloaded files are stored on the device. */
  canStore = false;
  /** Downloaded files by name. Cleared once the tables are loaded. */
  readonly memory = new Map<string, FileData>();
  readonly work = new WorkQueue();

  /** Loads a file and returns the result of `read`. If a stored copy can't be read, it is deleted and the file downloaded again. */
  async load<K extends Kind, T>(folder: string, file: string, kind: K, read: (content: Content<K>) => T | Promise<T>): Promise<T> {
    const name = encodeURIComponent(file);
    const copy = this.memory.get(name) ?? (await this.work.run(() => this.readStored(name, kind)));
    if (copy !== null) {
      try {
        return await read(copy as Content<K>);
      } catch (error) {
        logger.warn(`the copy of ${name} is damaged:`, error);
        this.drop(name);
      }
    }
    const content = await this.download(`${folder}/${name}`, kind, name);
    try {
      return await read(content);
    } catch (error) {
      this.drop(name);
      throw new DamagedContent((error as Error).message, { cause: error });
    }
  }

  has(name: string): boolean {
    return this.canStore && isBareFileName(name) && FileSystemManager.Instance.existsSync(name);
  }
  readText(name: string): string {
    return FileSystemManager.Instance.readFileSync(name, 'utf8') as string;
  }
  /** Deletes a file from the device. Errors are only logged. */
  remove(name: string): void {
    try {
      if (this.has(name)) FileSystemManager.Instance.removeFileSync(name);
    } catch (error) {
      logger.warn(`removing ${name} failed:`, error);
    }
  }
  private drop(name: string): void {
    this.memory.delete(name);
    this.remove(name);
  }

  private readStored(name: string, kind: Kind): FileData | null {
    if (!this.has(name)) return null;
    try {
      return FileSystemManager.Instance.readFileSync(name, kind === 'text' ? 'utf8' : kind);
    } catch (error) {
      logger.warn(`reading ${name} failed:`, error);
      return null;
    }
  }

  private download<K extends Kind>(url: string, kind: K, name: string): Promise<Content<K>> {
    return new Promise((resolve, reject) => {
      HttpUtil.request(url, 'GET', kind, [], (error, { status, statusText, response }) => {
        if (error) {
          const message = `load ${url} failed with status ${status} ${statusText}`;
          logger.error(message);
          reject(new Error(message));
          return;
        }
        const content = response as Content<K>;
        this.memory.set(name, content);
        this.store(name, content);
        resolve(content);
      });
    });
  }

  private store(name: string, content: FileData): void {
    if (!this.canStore || !isBareFileName(name)) return;
    const write = () => FileSystemManager.Instance.writeFileSync(name, content);
    try {
      write();
    } catch (error) {
      const { message } = error as Error;
      logger.error(`save ${name} to local failed with error ${message}`);
      if (message.includes('the maximum size of the file storage')) freeSpaceAndRetry(write);
    }
  }
}

/** Frees space on a full device by deleting cached portraits, then writes again. */
function freeSpaceAndRetry(write: () => void): void {
  try {
    new DownloadCache('images').clearOldest();
    write();
  } catch (error) {
    logger.error('still no room on the device:', error);
  }
}

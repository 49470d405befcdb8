import { DownloadCache } from '#engine/host/downloadCache';
import { Logger } from '../log/Logger';
import type { FileData } from '../storage/FileSystem';
import { FileSystemManager } from '../storage/FileSystemManager';
import { HttpUtil } from '../util/HttpUtil';
import { isPlainName } from './plainName';
import { WorkLine } from './WorkLine';

type Kind = 'arraybuffer' | 'text';
type Content<K extends Kind> = K extends 'text' ? string : Uint8Array;

const logger = new Logger('ResManager');

/** Thrown for a file that arrived but is useless. It wasn't kept. */
export class DamagedContent extends Error {}

/** Files of the content server, looked for in memory, then on the device, then on the server. */
export class ContentFiles {
  /** Whether the host can keep files. */
  isKept = false;
  /** Files by name. The map is emptied once the tables are read. */
  readonly memory = new Map<string, FileData>();
  readonly work = new WorkLine();

  /**
   * Loads a file and returns what `read` makes of it. A kept copy that can't be read is dropped and fetched anew, so that a damaged file
   * doesn't fail every later start, too.
   */
  async load<K extends Kind, T>(folder: string, file: string, kind: K, read: (content: Content<K>) => T | Promise<T>): Promise<T> {
    const name = encodeURIComponent(file);
    const copy = this.memory.get(name) ?? (await this.work.run(() => this.readKept(name, kind)));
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
    return this.isKept && isPlainName(name) && FileSystemManager.Instance.existsSync(name);
  }
  readText(name: string): string {
    return FileSystemManager.Instance.readFileSync(name, 'utf8') as string;
  }
  /** Removes a file from the device. One that can't be removed does no harm. */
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

  private readKept(name: string, kind: Kind): FileData | null {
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
        this.keep(name, content);
        resolve(content);
      });
    });
  }

  private keep(name: string, content: FileData): void {
    if (!this.isKept || !isPlainName(name)) return;
    const write = () => FileSystemManager.Instance.writeFileSync(name, content);
    try {
      write();
    } catch (error) {
      const { message } = error as Error;
      logger.error(`save ${name} to local failed with error ${message}`);
      if (message.includes('the maximum size of the file storage')) makeRoom(write);
    }
  }
}

/** Writes a file. On a full device players' portraits make room, since they can be fetched again at any time. */
function makeRoom(write: () => void): void {
  try {
    new DownloadCache('images').clearOldest();
    write();
  } catch (error) {
    logger.error('still no room on the device:', error);
  }
}

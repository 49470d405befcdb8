/*
 * Reads and writes files directly below the host's writable path. The inherited asynchronous
 * methods run the synchronous ones, so they block the frame as well, and a thrown error becomes a
 * rejection. Writes go through `replace`, which swaps in a complete file.
 */
import { files } from '#engine/host/files';
import { CryptoUtils } from '../cipher/CryptoUtils';
import { Logger } from '../log/Logger';
import { type FileData, joinPath } from './FileSystem';
import { WritableFolder } from './WritableFolder';
import { ZipUtils } from './ZipUtils';

const logger = new Logger('FileSystem');

/** The file system of a native app's writable folder. All files are read as bytes. */
export class NativeFileSystemManager extends WritableFolder {
  static readonly Instance = new NativeFileSystemManager();

  /**
   * Asked for at each access, because `Instance` is created as soon as the module loads.
   */
  protected get root(): string {
    return files.writablePath;
  }

  override getFileSizeSync(path: string): number {
    this.requireFile(path);
    return super.getFileSizeSync(path);
  }
  readFileSync(path: string): Uint8Array {
    this.requireFile(path);
    return files.readBytes(this.root + path);
  }
  writeFileSync(path: string, data: FileData): void {
    this.replace(path, toBytes(data));
  }
  /**
   * Builds the joined content in memory and replaces the file, so an interrupted append keeps the
   * old content. With 3 bytes stored and 2 added, `all` has 5 and the new ones start at index 3.
   */
  appendFileSync(path: string, data: FileData): void {
    const before = this.existsSync(path) ? files.readBytes(this.root + path) : new Uint8Array();
    const added = toBytes(data);
    const all = new Uint8Array(before.length + added.length);
    all.set(before);
    all.set(added, before.length);
    this.replace(path, all);
  }

  /** Deletes a file. Errors are only logged. */
  override async removeFile(path: string): Promise<void> {
    try {
      this.removeFileSync(path);
    } catch (e) {
      logger.warn(`removing ${path} failed:`, e);
    }
  }

  async unzip(archive: string, target: string): Promise<boolean> {
    const since = performance.now();
    const bytes = this.readFileSync(archive);
    // The bytes are in memory by now. If they turn out to be damaged, the promise rejects before a
    // file is written, and another attempt needs a new copy of the archive.
    this.removeFileSync(archive);
    for (const [name, content] of await ZipUtils.loadAsync(bytes)) this.replace(joinPath(target, name), content);
    logger.info(`文件解压完成，耗时：${Math.round(performance.now() - since)}毫秒`);
    return true;
  }

  private requireFile(path: string): void {
    if (!this.existsSync(path)) throw new Error(`file not found: ${this.root + path}`);
  }
}

const toBytes = (data: FileData) => (typeof data === 'string' ? CryptoUtils.stringToUint8Array(data) : data);

import { localStorage } from '#engine/host/localStorage';
import { CryptoUtils } from '../cipher/CryptoUtils';
import { Logger } from '../log/Logger';
import { str2utf8 } from '../util/utf8';
import { type FileData, joinPath, SyncFileSystem } from './FileSystem';
import { ZipUtils } from './ZipUtils';

const logger = new Logger('FileSystem');

/** A file system in local storage, with paths as keys. Bytes are stored as text, one character each. */
export class LocalStorageFileSystemManager extends SyncFileSystem {
  existsSync(path: string): boolean {
    return localStorage.getItem(path) !== null;
  }
  getFileSizeSync(path: string): number {
    return str2utf8(localStorage.getItem(path) ?? '').length;
  }
  readFileSync(path: string): string | null {
    return localStorage.getItem(path);
  }
  writeFileSync(path: string, data: FileData): void {
    localStorage.setItem(path, toText(data));
  }
  appendFileSync(path: string, data: FileData): void {
    localStorage.setItem(path, (localStorage.getItem(path) ?? '') + toText(data));
  }
  removeFileSync(path: string): void {
    localStorage.removeItem(path);
  }

  /** Unpacks into `output` only, since local storage is too small for the files. */
  async unzip(archive: string, target: string, bytes: Uint8Array, output: Map<string, Uint8Array>): Promise<boolean> {
    logger.info(`开始解压 ZIP 文件: ${archive} 到目标路径: ${target}`);
    for (const [name, content] of await ZipUtils.loadAsync(bytes)) output.set(joinPath(target, name), content);
    logger.info(`文件解压完成: ${archive}`);
    return true;
  }
}

const toText = (data: FileData) => (typeof data === 'string' ? data : CryptoUtils.uint8ArrayToString(data));

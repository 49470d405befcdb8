/*
 * Keeps files in the `userData` folder below the host's writable path and reads them as text
 * unless bytes are asked for. Writing, appending and unpacking all end in the inherited `replace`,
 * which creates missing folders and swaps in a complete file.
 */
import { files } from '#engine/host/files';
import { CryptoUtils } from '../cipher/CryptoUtils';
import { Logger } from '../log/Logger';
import { pauses } from '../util/pauses';
import type { FileData } from './FileSystem';
import { WritableFolder } from './WritableFolder';
import { ZipUtils } from './ZipUtils';

const logger = new Logger('FileSystem');

/** The default file system: the folder for downloaded data. */
export class UserDataFileSystem extends WritableFolder {
  protected get root(): string {
    return `${files.writablePath}userData/`;
  }

  readFileSync(path: string, encoding?: string): FileData {
    return encoding === 'arraybuffer' ? files.readBytes(this.root + path) : files.readText(this.root + path);
  }
  writeFileSync(path: string, data: FileData): void {
    this.replace(path, data);
  }
  appendFileSync(path: string, data: FileData): void {
    const text = typeof data === 'string' ? data : CryptoUtils.uint8ArrayToString(data);
    this.replace(path, (this.existsSync(path) ? files.readText(this.root + path) : '') + text);
  }

  /** Unpacks an archive into the root folder. Deletes the archive, even if it was damaged. */
  async unzip(archive: string): Promise<boolean> {
    try {
      // All entries are unpacked in memory before the first is written, so a damaged archive
      // changes no files. An error while writing leaves the files written so far.
      const entries = await ZipUtils.loadAsync(files.readBytes(this.root + archive));
      const pause = pauses();
      for (const [name, bytes] of entries) {
        this.replace(name, bytes);
        // Gives frames a chance to run between files.
        await pause();
      }
      return true;
    } catch (e) {
      logger.error(`unpacking ${archive} failed:`, e);
      return false;
    } finally {
      // Runs before the promise settles; an error thrown here would reject it instead of returning
      // true or false.
      this.removeFileSync(archive);
    }
  }
}

export const userDataFileSystemManager = new UserDataFileSystem();

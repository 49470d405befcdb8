import { files } from '#engine/host/files';
import { type FileData, SyncFileSystem } from './FileSystem';

/** Base class for file systems in a folder of a native build. */
export abstract class WritableFolder extends SyncFileSystem {
  protected abstract get root(): string;

  existsSync(path: string): boolean {
    try {
      return files.exists(this.root + path);
    } catch {
      return false;
    }
  }
  getFileSizeSync(path: string): number {
    return files.size(this.root + path);
  }
  removeFileSync(path: string): void {
    files.remove(this.root + path);
  }

  /** Writes to a temporary file and renames it, so that an interrupted write leaves no incomplete file. */
  protected replace(path: string, data: FileData): void {
    const full = this.root + path;
    const part = `${full}.part`;
    files.makeDirectory(full.slice(0, full.lastIndexOf('/')));
    if (typeof data === 'string') files.writeText(part, data);
    else files.writeBytes(part, data);
    files.rename(part, full);
  }
}

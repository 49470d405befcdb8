export type FileData = string | Uint8Array;

/**
 * A file system with relative paths; each implementation prepends its own root. The encoding 'arraybuffer' reads bytes, anything else text.
 * Paths aren't checked, so callers must check those from outside.
 */
export interface FileSystem {
  exists(path: string): Promise<boolean>;
  existsSync(path: string): boolean;
  getFileSize(path: string): Promise<number>;
  /** Resolves to null if local storage has no such file. */
  readFile(path: string, encoding?: string): Promise<FileData | null>;
  readFileSync(path: string, encoding?: string): FileData | null;
  writeFile(path: string, data: FileData, encoding?: string): Promise<void>;
  writeFileSync(path: string, data: FileData, encoding?: string): void;
  appendFile(path: string, data: FileData, encoding?: string): Promise<void>;
  appendFileSync(path: string, data: FileData, encoding?: string): void;
  removeFile(path: string): Promise<void>;
  removeFileSync(path: string): void;
  /**
   * Unpacks an archive. Local storage unpacks `bytes` into `output`; the others unpack the file `archive` onto the device. Resolves to true
   * if all files were unpacked.
   */
  unzip(archive: string, target: string, bytes: Uint8Array, output: Map<string, Uint8Array>): Promise<boolean>;
}

export function joinPath(folder: string, name: string): string {
  return folder && !folder.endsWith('/') ? `${folder}/${name}` : folder + name;
}

/** Base class for hosts with synchronous file calls. */
export abstract class SyncFileSystem implements FileSystem {
  abstract existsSync(path: string): boolean;
  abstract getFileSizeSync(path: string): number;
  abstract readFileSync(path: string, encoding?: string): FileData | null;
  abstract writeFileSync(path: string, data: FileData, encoding?: string): void;
  abstract appendFileSync(path: string, data: FileData, encoding?: string): void;
  abstract removeFileSync(path: string): void;
  abstract unzip(archive: string, target: string, bytes: Uint8Array, output: Map<string, Uint8Array>): Promise<boolean>;

  async exists(path: string): Promise<boolean> {
    return this.existsSync(path);
  }
  async getFileSize(path: string): Promise<number> {
    return this.getFileSizeSync(path);
  }
  async readFile(path: string, encoding?: string): Promise<FileData | null> {
    return this.readFileSync(path, encoding);
  }
  async writeFile(path: string, data: FileData, encoding?: string): Promise<void> {
    this.writeFileSync(path, data, encoding);
  }
  async appendFile(path: string, data: FileData, encoding?: string): Promise<void> {
    this.appendFileSync(path, data, encoding);
  }
  async removeFile(path: string): Promise<void> {
    this.removeFileSync(path);
  }
}

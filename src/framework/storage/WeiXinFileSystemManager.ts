/*
 * Maps the file interface to WeChat's file manager, whose asynchronous calls answer through
 * callbacks. `full` completes the path, `host` fetches the manager, and `call` turns the callbacks
 * into a promise. The SDK is looked up at each use, so an object may be created before the service
 * is provided, but not used.
 */
import type { WeiXinSDK } from '#platform/hosts/WeiXinSDK';
import { services } from '../services';
import type { FileData, FileSystem } from './FileSystem';

/**
 * The options of all calls in one type. Which of them count depends on the call: `access` takes
 * `path`, `unzip` its two own paths, the others `filePath`.
 */
type Options = {
  path?: string;
  filePath?: string;
  zipFilePath?: string;
  targetPath?: string;
  data?: FileData;
  encoding?: string;
};
type Call = (options: Options & { success(result: unknown): void; fail(error: unknown): void }) => void;

/** The host's file API, as far as it is used here. */
export interface WeiXinFiles {
  access: Call;
  getFileInfo: Call;
  readFile: Call;
  writeFile: Call;
  appendFile: Call;
  unlink: Call;
  unzip: Call;
  accessSync(path: string): void;
  readFileSync(path: string, encoding?: string): FileData;
  writeFileSync(path: string, data: FileData, encoding?: string): void;
  appendFileSync(path: string, data: FileData, encoding?: string): void;
  unlinkSync(path: string): void;
}

/**
 * The import above is for types only and doesn't load the SDK, so another module has to provide
 * the service.
 */
declare module '../services' {
  interface Services {
    WeiXinSDK: typeof WeiXinSDK;
  }
}

/** The file system of the WeChat host: its folder for user data. */
export class WeiXinFileSystemManager implements FileSystem {
  async exists(path: string): Promise<boolean> {
    // Any failure counts as a missing file, whatever its cause.
    return this.call('access', { path: this.full(path) }).then(
      () => true,
      () => false,
    );
  }
  existsSync(path: string): boolean {
    try {
      // Returns nothing; a file that can't be reached shows only by an exception.
      this.host.accessSync(this.full(path));
      return true;
    } catch {
      return false;
    }
  }
  async getFileSize(path: string): Promise<number> {
    return (await this.call<{ size: number }>('getFileInfo', { filePath: this.full(path) })).size;
  }
  async readFile(path: string, encoding?: string): Promise<FileData> {
    return (await this.call<{ data: FileData }>('readFile', { filePath: this.full(path), encoding })).data;
  }
  readFileSync(path: string, encoding?: string): FileData {
    return this.host.readFileSync(this.full(path), encoding);
  }
  async writeFile(path: string, data: FileData, encoding?: string): Promise<void> {
    await this.call('writeFile', { filePath: this.full(path), data, encoding });
  }
  writeFileSync(path: string, data: FileData, encoding?: string): void {
    this.host.writeFileSync(this.full(path), data, encoding);
  }
  async appendFile(path: string, data: FileData, encoding?: string): Promise<void> {
    await this.call('appendFile', { filePath: this.full(path), data, encoding });
  }
  appendFileSync(path: string, data: FileData, encoding?: string): void {
    this.host.appendFileSync(this.full(path), data, encoding);
  }
  async removeFile(path: string): Promise<void> {
    await this.call('unlink', { filePath: this.full(path) });
  }
  removeFileSync(path: string): void {
    this.host.unlinkSync(this.full(path));
  }

  async unzip(archive: string, target: string): Promise<boolean> {
    try {
      await this.call('unzip', { zipFilePath: this.full(archive), targetPath: this.full(target) });
      // Reached only after the unpacking succeeded, so a failed archive stays on the device for
      // another attempt. If this removal fails, the result is false although the files are there.
      await this.removeFile(archive);
      return true;
    } catch {
      return false;
    }
  }

  private get host(): WeiXinFiles {
    return services.WeiXinSDK.getFileSystemManager();
  }
  private full(path: string): string {
    // Adds the slash itself, so paths come without a leading one: `a/b.png` ends up as `/a/b.png`
    // behind the user data path.
    return `${services.WeiXinSDK.userDataPath}/${path}`;
  }
  /**
   * `R` is what the caller expects from the call; nothing checks it against the actual result.
   */
  private call<R>(
    name: 'access' | 'getFileInfo' | 'readFile' | 'writeFile' | 'appendFile' | 'unlink' | 'unzip',
    options: Options,
  ): Promise<R> {
    return new Promise((resolve, reject) => {
      // The callbacks follow the spread, so that options can't replace them. An exception thrown
      // by the host right here rejects the promise too, since it occurs in the promise's executor.
      this.host[name]({ ...options, success: result => resolve(result as R), fail: reject });
    });
  }
}

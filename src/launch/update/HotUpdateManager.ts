import { Downloader } from '#engine/host/downloader';
import { files } from '#engine/host/files';
import { localStorage } from '#engine/host/localStorage';
import { PNComponent } from '#framework/base/PNComponent';
import { provide } from '#framework/services';
import { waitSeconds } from '#framework/util/waits';
import { downloadInBatches } from './downloadInBatches';
import { type FetchOptions, fetchRepeatedly } from './fetching';
import { type AssetRecord, assetOf, isAsset, isDigest, type Manifest, parseManifest } from './Manifest';
import { md5 } from './md5';
import { UpdateStore } from './UpdateStore';
import { folderPath, LOCAL_WRITE_PATH, manifestName, nextFolder, runningFolder, unusedFolders } from './updateFolder';

const REMOTE_MANIFEST_MD5 = 'RemoteManifestMD5';
const recordFile = 'recordDownLoad.txt';
/** Files that are handled before other work gets a turn. */
const filesPerBatch = 32;
const tries = 3;
const timeoutMs = 130_000;

type Progress = (ratio: number) => void;

/**
 * Updates the files of a native build without a new package. A file counts only if its digest matches. The new version is put together in a
 * folder of its own, and the next start uses that folder once it is complete.
 */
export class HotUpdateManager extends PNComponent {
  static instance: HotUpdateManager;
  private static hasReadVersion = false;
  private static appVersion: string | undefined;

  /** The files of the installed package. */
  initialManifest: Manifest | null = null;
  /** The files of the running version: of the last update, or of the package if there was none. */
  updatedManifest: Manifest | null = null;
  /** The files of the new version. */
  remoteManifest: Manifest | null = null;
  updateAssets = new Set<AssetRecord>();
  deleteAssets = new Set<AssetRecord>();
  cdnRoot = '';
  remoteManifestMD5 = '';
  /** The folder name of the running version; during an update, of the new version. */
  strorageDir = '';
  private runningDir = '';
  private readonly store = new UpdateStore();

  static get Instance(): HotUpdateManager {
    return HotUpdateManager.instance;
  }
  /** The version of the files in use; undefined if no file names one. */
  static getAppVersion(): string | undefined {
    if (!HotUpdateManager.hasReadVersion) {
      HotUpdateManager.hasReadVersion = true;
      const file = [`${folderPath(runningFolder())}/version.txt`, 'version.txt'].find(path => files.exists(path));
      const text = file ? files.readText(file).trim() : '';
      HotUpdateManager.appVersion = text.includes('.') ? text : undefined;
    }
    return HotUpdateManager.appVersion;
  }

  override onLoad(): void {
    HotUpdateManager.instance = this;
    this.runningDir = this.strorageDir = runningFolder();
  }

  get storagePath(): string {
    return folderPath(this.strorageDir);
  }
  get updatedManifestPath(): string {
    return `${this.storagePath}/${manifestName}`;
  }
  getWritablePath(): string {
    return files.writablePath;
  }
  setCDNRoot(root: string): void {
    this.cdnRoot = root;
  }
  setRemoteManifestMD5(digest: string): void {
    this.remoteManifestMD5 = digest;
  }

  // --- what has changed

  /** Whether files must be fetched or removed. Throws if the manifests can't be read. */
  async checkUpdate(): Promise<boolean> {
    try {
      const wanted = this.remoteManifestMD5;
      if (!isDigest(wanted)) throw new Error(`"${wanted}" is no digest`);
      const stored = localStorage.getItem(LOCAL_WRITE_PATH);
      // The stored digest counts only for the running folder: a new package begins without its predecessor's updates.
      if (localStorage.getItem(REMOTE_MANIFEST_MD5) === wanted && (!stored || stored === this.runningDir)) return false;
      this.remoteManifest = await this.loadRemoteManifest(`${this.cdnRoot}/${wanted}.manifest`);
      this.initialManifest = await this.loadInitialManifest();
      this.assert(this.initialManifest, 'Failed to load initial manifest.');
      this.updatedManifest = await this.loadUpdatedManifest(this.updatedManifestPath);
      const began = Date.now();
      const { updateFiles, deleteFiles } = await this.getDiffFiles();
      this.updateAssets = updateFiles;
      this.deleteAssets = deleteFiles;
      this.log(`${updateFiles.size} files to update, ${deleteFiles.size} to delete, compared in ${Date.now() - began} ms`);
      return updateFiles.size > 0 || deleteFiles.size > 0;
    } catch (error) {
      this.error('Failed to check for updates:', error);
      throw error;
    }
  }
  async loadRemoteManifest(address: string): Promise<Manifest> {
    return parseManifest(
      new TextDecoder().decode(await this.fetchChecked(address, bytes => md5(bytes) === this.remoteManifestMD5.toLowerCase())),
    );
  }
  async loadInitialManifest(): Promise<Manifest | null> {
    return files.exists(manifestName) ? this.readManifest(manifestName) : null;
  }
  async loadUpdatedManifest(path: string): Promise<Manifest> {
    const manifest = files.exists(path) ? this.readManifest(path) : this.initialManifest;
    if (!manifest) throw new Error('there is neither a local manifest nor one of the package');
    return manifest;
  }
  /** Reads a manifest from the device. A damaged one counts as empty, so that all files are fetched. */
  private readManifest(path: string): Manifest {
    try {
      return parseManifest(files.readText(path));
    } catch (error) {
      this.error('Damaged manifest:', path, error);
      return { assets: {} };
    }
  }
  async getDiffFiles(progress?: Progress): Promise<{ updateFiles: Set<AssetRecord>; deleteFiles: Set<AssetRecord> }> {
    const remote = Object.values(this.remoteManifest!.assets);
    const local = Object.values(this.updatedManifest!.assets);
    const updateFiles = new Set<AssetRecord>();
    const deleteFiles = new Set<AssetRecord>();
    let seen = 0;
    const tell = (): void => progress?.(++seen / (remote.length + local.length));
    for (const asset of remote) {
      if (assetOf(this.updatedManifest, asset.path)?.md5 !== asset.md5) updateFiles.add(asset);
      tell();
    }
    for (const asset of local) {
      if (!assetOf(this.remoteManifest, asset.path) && files.exists(this.pathOf(asset))) deleteFiles.add(asset);
      tell();
    }
    return { updateFiles, deleteFiles };
  }

  getUpdateCount(): number {
    return this.updateAssets.size;
  }
  getUpdateSize(): number {
    let size = 0;
    for (const asset of this.updateAssets) size += asset.size;
    return size;
  }
  getUpdateSizeText(): string {
    const size = this.getUpdateSize();
    if (size < 1024) return `${size} B`;
    return size < 1024 ** 2 ? `${(size / 1024).toFixed(2)} KB` : `${(size / 1024 ** 2).toFixed(2)} MB`;
  }

  // --- the new version

  /** Downloads the new version and activates it. Throws on failure; the next start then uses the running version again. */
  async startUpdate(progress: Progress): Promise<void> {
    try {
      await this.updateManifest(progress);
      await this.applyUpdate();
    } catch (error) {
      this.error('Failed to update:', error);
      this.dropNewFolder();
      throw error;
    }
  }

  async updateManifest(progress: Progress): Promise<void> {
    await this.openNewFolder();
    if (!this.updateAssets.size) {
      this.log('Nothing to update or delete.');
      return;
    }
    const downloaded = await this.downloadAll(progress);
    // A mix of new and old files wouldn't work, so no file is renamed unless all have been downloaded.
    const isComplete = downloaded.length === this.updateAssets.size;
    let moved = 0;
    if (isComplete) {
      this.storeDownLoadFiles();
      for (const asset of downloaded) {
        if (this.renameFile(asset)) moved++;
        progress(0.9 + 0.1 * (moved / downloaded.length));
        if (moved % filesPerBatch === 0) await waitSeconds(0);
      }
    }
    if (moved !== this.updateAssets.size) {
      this.error('Some files failed to rename. Aborting update.');
      throw new Error('Failed to rename some files.');
    }
    this.log('Finished updating manifest.');
    this.deleteDownloadFiles();
  }

  /** Activates the new version: as soon as its folder's name is stored, the next start uses it. */
  async applyUpdate(): Promise<void> {
    const unfinished = `${this.updatedManifestPath}.temp`;
    this.store.writeFile(new TextEncoder().encode(JSON.stringify(this.remoteManifest)), unfinished);
    files.rename(unfinished, this.updatedManifestPath);
    // Removed first: if the app ends between these lines, the old digest must not count for the new folder.
    localStorage.removeItem(REMOTE_MANIFEST_MD5);
    localStorage.setItem(LOCAL_WRITE_PATH, this.strorageDir);
    localStorage.setItem(REMOTE_MANIFEST_MD5, this.remoteManifestMD5);
  }

  /** Creates the new version's folder, and copies the downloaded files that haven't changed since the running version. */
  private async openNewFolder(): Promise<void> {
    const from = folderPath(this.runningDir);
    this.clearUnusedFolders();
    this.strorageDir = nextFolder(this.runningDir);
    if (localStorage.getItem(LOCAL_WRITE_PATH) === this.strorageDir) localStorage.removeItem(LOCAL_WRITE_PATH);
    this.store.createDirectories(this.storagePath);
    let kept = 0;
    for (const asset of Object.values(this.remoteManifest!.assets)) {
      if (this.updateAssets.has(asset)) continue;
      const old = `${from}/${asset.path}`;
      const bytes = files.exists(old) && files.readBytes(old);
      if (bytes && isAsset(bytes, asset)) this.store.writeFile(bytes, this.pathOf(asset));
      // The downloaded copy is damaged or gone. Fetch it again, unless the package's own file is the wanted one.
      else if (assetOf(this.initialManifest, asset.path)?.md5 !== asset.md5) this.updateAssets.add(asset);
      if (bytes && ++kept % filesPerBatch === 0) await waitSeconds(0);
    }
  }
  private dropNewFolder(): void {
    if (this.strorageDir === this.runningDir || localStorage.getItem(LOCAL_WRITE_PATH) === this.strorageDir) return;
    this.removeFolder(this.strorageDir);
    this.strorageDir = this.runningDir;
  }

  /** Downloads all files and checks them. They have temporary names until `renameFile`. */
  private downloadAll(progress: Progress): Promise<AssetRecord[]> {
    const total = this.updateAssets.size;
    return downloadInBatches(this.updateAssets, {
      load: asset => this.fetchAsset(asset),
      write: (bytes, asset) => this.store.writeFile(bytes, `${this.pathOf(asset)}.temp`),
      onProgress: count => progress(0.9 * (count / total)),
    });
  }
  private async fetchAsset(asset: AssetRecord): Promise<Uint8Array | null> {
    const address = this.urlOf(asset);
    try {
      return await this.fetchChecked(address, bytes => isAsset(bytes, asset));
    } catch (error) {
      this.error('Failed to download file', address, error);
      return null;
    }
  }

  /** Gives a downloaded file its final name. False if that fails. */
  renameFile(asset: AssetRecord): boolean {
    const file = this.pathOf(asset);
    const temporary = `${file}.temp`;
    if (!files.exists(temporary)) {
      this.error('File does not exist:', temporary);
      return false;
    }
    try {
      if (files.exists(file)) files.remove(file);
      files.rename(temporary, file);
      return true;
    } catch (error) {
      this.error('Failed to rename file:', temporary, error);
      files.remove(temporary);
      return false;
    }
  }
  private pathOf(asset: AssetRecord): string {
    return `${this.storagePath}/${asset.path}`;
  }
  private urlOf(asset: AssetRecord): string {
    return `${this.cdnRoot}/${asset.md5}${asset.ext}`;
  }

  // --- another way, through the host's downloader

  /** Does the same as `updateManifest`, but through the host's downloader. Rejects if one file fails. `applyUpdate` must follow. */
  async downloadAssets(progress: Progress): Promise<true> {
    await this.openNewFolder();
    const downloader = new Downloader(1024, 100);
    const total = this.updateAssets.size;
    let running: Promise<void>[] = [];
    let done = 0;
    for (const asset of this.updateAssets) {
      running.push(this.downloadAsset(downloader, asset).then(() => progress(++done / total)));
      if (running.length < 100) continue;
      await Promise.all(running);
      running = [];
    }
    await Promise.all(running);
    return true;
  }
  private async downloadAsset(downloader: Downloader, asset: AssetRecord): Promise<void> {
    const address = this.urlOf(asset);
    const place = this.pathOf(asset);
    try {
      this.store.createDirectories(place.slice(0, place.lastIndexOf('/')));
      await downloader.download(address, place);
      if (isAsset(files.readBytes(place), asset)) return;
      files.remove(place);
      throw new Error('it is not the file that was asked for');
    } catch (cause) {
      throw new Error(`Failed to download file: ${address}: ${cause}`, { cause });
    }
  }
  /** Removes the files that the new version doesn't have. The running version's folder stays as it is, since its files are in use. */
  async removeAssets(): Promise<void> {
    if (this.strorageDir === this.runningDir) return;
    for (const asset of this.deleteAssets) {
      const file = this.pathOf(asset);
      const isThere = files.exists(file);
      if (isThere) files.remove(file);
      this.log(isThere ? 'removed' : 'already gone:', file);
    }
  }

  // --- clearing up

  /** Removes the folders of other versions. Call it once a launch has reached the game. */
  clearOldWritePath(): void {
    this.clearUnusedFolders();
  }
  private clearUnusedFolders(): void {
    for (const name of unusedFolders(this.runningDir)) this.removeFolder(name);
  }
  private removeFolder(name: string): void {
    const path = folderPath(name);
    try {
      if (name === this.runningDir || !files.isDirectory(path)) return;
      this.store.remove(path);
      this.log('removed', path);
    } catch (error) {
      this.error(`couldn't remove ${path}:`, error);
    }
  }
  storeDownLoadFiles(): void {
    files.writeText(files.writablePath + recordFile, JSON.stringify([...this.updateAssets].map(asset => asset.path)));
  }
  deleteDownloadFiles(): void {
    files.remove(files.writablePath + recordFile);
  }

  // --- network

  fetch(url: string, options: FetchOptions = {}, attempts = tries, timeout = timeoutMs): Promise<unknown> {
    const tell = (attempt: number, error: unknown): void => this.error('Attempt', attempt, 'failed:', error);
    return fetchRepeatedly(url, options, attempts, timeout, tell);
  }
  fetchText(url: string, options: FetchOptions = {}): Promise<string> {
    return this.fetch(url, { ...options, responseType: 'text' }) as Promise<string>;
  }
  fetchArrayBuffer(url: string, options: FetchOptions = {}): Promise<Uint8Array> {
    return this.fetch(url, { ...options, responseType: 'arraybuffer' }) as Promise<Uint8Array>;
  }
  private fetchChecked(url: string, isExpected: (bytes: Uint8Array) => boolean): Promise<Uint8Array> {
    const check = (bytes: unknown): void => {
      if (!isExpected(bytes as Uint8Array)) throw new Error(`${url} is not the file that was asked for`);
    };
    return this.fetchArrayBuffer(url, { check });
  }

  // --- log

  log(...values: unknown[]): void {
    console.info(new Date().toISOString(), 'HotUpdateManager', ...values);
  }
  error(...values: unknown[]): void {
    console.error(new Date().toISOString(), 'HotUpdateManager', ...values);
  }
  assert(condition: unknown, ...values: unknown[]): void {
    if (!condition) this.error(...values);
  }
}
provide('HotUpdateManager', () => HotUpdateManager);

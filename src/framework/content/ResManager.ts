import type { Asset } from '#engine/assets/asset';
import { assets } from '#engine/assets/assets';
import { type Bundle, mainBundle } from '#engine/assets/bundle';
import type { MessageClass } from '#protocol/message';
import { Functions } from '../async/Functions';
import { Dependency } from '../base/Dependency';
import { Logger } from '../log/Logger';
import { provide } from '../services';
import { FileSystemManager } from '../storage/FileSystemManager';
import { StorageManager } from '../storage/StorageManager';
import { HttpUtil } from '../util/HttpUtil';
import { ContentFiles, DamagedContent } from './ContentFiles';
import { type DigestMap, readDigestMap } from './DigestMap';
import { decodeInParts } from './decodeInParts';
import { TablesAhead } from './TablesAhead';

declare module '../services' {
  interface Services {
    ResManager: ResourceManager;
  }
}

/** A notice to players, shown at the launch and in the settings. */
export interface Notice {
  /** Whether the notice opens by itself. */
  isprpup?: boolean;
  content?: string;
}

const LAST_MAP_KEY = 'lastMD5FileName';
const LAST_ARCHIVE_KEY = 'downLoadZip';
const EMPTY_FILE = new Error('the file is empty');
const logger = new Logger('ResManager');

/** Loads files from the content server and assets from bundles. */
class ResourceManager {
  newNotice: Notice | null = null;
  /** Called with name and content of each table that `loadProto` has loaded. */
  readonly onTableLoadedEvent = new Functions<[name: string, message: object]>();

  private readonly files = new ContentFiles();
  private readonly tablesAhead = new TablesAhead(this.files);
  private CDNRoot = '';
  private md5Map: DigestMap = new Map();
  private readonly variants = new Map<string, string>();
  private readonly classes = new Map<string, MessageClass>();
  private readonly dependency = new Dependency<string>();

  /** Returns the manager itself, so that it can be read like the singletons. */
  get Instance(): this {
    return this;
  }

  // --- content server

  /** Sets whether the host has a file system. If not, files go to local storage. Called once, by the launch. */
  setSupportFileSystem(supported: boolean): void {
    this.files.canStore = supported;
    if (!supported) FileSystemManager.Instance.useLocalStorage();
  }
  isSupportFileSystem(): boolean {
    return this.files.canStore;
  }

  /** Starts loading tables while the player is still on the first screen. `initialize` stops this. */
  readAhead(CDNRoot: string, MD5FileName: string): void {
    // Devices with a file system have most tables already, and load the rest as one archive.
    if (!this.files.canStore) void this.tablesAhead.read(withoutSlash(CDNRoot), MD5FileName, this.classes);
  }

  async initialize(CDNRoot: string, MD5FileName: string): Promise<void> {
    this.tablesAhead.stop();
    this.CDNRoot = withoutSlash(CDNRoot);
    await this.loadNewNotice();
    this.md5Map = await this.files.load(this.CDNRoot, MD5FileName, 'text', readDigestMap);
    if (this.files.canStore) this.removeOutdated(MD5FileName);
  }

  async loadNewNotice(root = this.CDNRoot): Promise<Notice> {
    const address = `${root}/NewNotice.json`;
    // The timestamp bypasses caches, since the file's name never changes.
    const url = `${address}${address.includes('?') ? '&' : '?'}_t=${Date.now()}`;
    return new Promise((resolve, reject) => {
      HttpUtil.request(url, 'GET', 'json', [], (error, { status, statusText, response }) => {
        if (error) {
          logger.error(`load ${url} failed with status ${status} ${statusText}`);
          reject(new Error(`HTTP ${status}`));
          return;
        }
        // The response is null if the file is no valid JSON. There is no notice then.
        this.newNotice = (response ?? {}) as Notice;
        resolve(this.newNotice);
      });
    });
  }

  bindProtoClass(name: string, type: MessageClass): void {
    this.classes.set(name, type);
  }
  getProtoClass(name: string): MessageClass | undefined {
    return this.classes.get(name);
  }
  setProtoDependency(name: string, dependency: string): void {
    this.dependency.add(name, dependency);
  }

  /** Replaces a table by its variant for a group of testers, from the next load on. */
  updateABTestMapItem(table: string, tag: string): void {
    this.variants.set(`${table}.bytes`, `${table}#${tag}.bytes`);
  }
  /** Name under which the file, or its variant, is stored. */
  getMd5MapItem(name: string): string | undefined {
    return this.md5Map.get(this.variants.get(name) ?? name);
  }

  /** Loads a table. Resolves to null if the file is unknown or damaged, and rejects if the download fails. */
  async loadProto(name: string): Promise<object | null> {
    for (const dependency of this.dependency.get(name)) await this.loadProto(dependency);
    const type = this.classes.get(name);
    if (!type || !this.md5Map.has(name)) {
      logger.error(`${type ? 'md5Map' : 'protoClassMap'} not found for key ${name}`);
      return null;
    }
    // If the map lacks the variant, its plain name is requested, which fails and is logged like any missing file.
    const storedName = this.getMd5MapItem(name) ?? this.variants.get(name)!;
    try {
      const message = (await this.tablesAhead.take(name, storedName)) ?? (await this.fetchTable(type, storedName));
      this.onTableLoadedEvent.invoke(name, message);
      return message;
    } catch (error) {
      if (!(error instanceof DamagedContent)) throw error;
      if (error.cause === EMPTY_FILE) logger.error(`_loadFromCDN key ${name} failed`);
      else logger.error(`loadFromCDN key ${name} failed with error : ${error.message}`);
      return null;
    }
  }

  private fetchTable(type: MessageClass, storedName: string): Promise<object> {
    return this.files.load(this.CDNRoot, storedName, 'arraybuffer', bytes => {
      if (!bytes.length) throw EMPTY_FILE;
      return this.files.work.run(pause => decodeInParts(type, bytes, pause));
    });
  }

  /** Downloads an archive and unpacks it to the device. Returns false on failure; the files are then downloaded one by one. */
  async downloadAndUnzip(name: string): Promise<boolean> {
    if (!this.files.canStore) return false;
    const archive = this.md5Map.get(name);
    if (!archive) {
      logger.error(`md5Map 中未找到键值 ${name}`);
      return false;
    }
    if (StorageManager.Instance.get(LAST_ARCHIVE_KEY) === archive) return true;
    try {
      await this.files.load(this.CDNRoot, archive, 'arraybuffer', async bytes => {
        if (!(await FileSystemManager.Instance.unzip(archive, '', bytes, new Map()))) throw new Error('the archive is damaged');
      });
    } catch (error) {
      logger.error(`下载并解压 ZIP 文件失败: ${error}`);
      return false;
    }
    StorageManager.Instance.set(LAST_ARCHIVE_KEY, archive);
    return true;
  }

  clearCacheMap(): void {
    this.files.memory.clear();
    this.tablesAhead.clear();
  }

  /** Deletes files of the previous content version that the current one no longer uses. */
  private removeOutdated(MD5FileName: string): void {
    const last = StorageManager.Instance.get(LAST_MAP_KEY) ?? '';
    if (last === MD5FileName) return;
    if (this.files.has(last)) {
      const present = new Set(this.md5Map.values());
      for (const digestName of this.readFormerMap(last).values()) if (!present.has(digestName)) this.files.remove(digestName);
      this.files.remove(last);
    }
    StorageManager.Instance.set(LAST_MAP_KEY, MD5FileName);
  }
  private readFormerMap(name: string): DigestMap {
    try {
      return readDigestMap(this.files.readText(name));
    } catch (error) {
      logger.warn(`the former digest map ${name} is damaged:`, error);
      return new Map();
    }
  }

  // --- bundles

  /** Loads an asset, or returns the loaded one. Adds no reference: the caller must do that, or load through a component. */
  loadAssetByPath<A extends Asset = Asset>(path: string, bundle = mainBundle): Promise<A> {
    return assets.load<A>(path, null, bundle);
  }
  loadAssetsByPath(paths: readonly string[], bundle = mainBundle): Promise<Asset[]> {
    return assets.loadList(paths, bundle);
  }
  loadAssetByUUID<A extends Asset = Asset>(uuid: string): Promise<A> {
    return assets.loadById<A>(uuid);
  }
  loadBundle(name: string): Promise<Bundle> {
    return assets.loadBundle(name);
  }
  preloadBundle(name: string): Promise<Bundle> {
    return assets.loadBundle(name);
  }
  releaseAsset(asset: Asset): void {
    asset.release();
  }
}

const withoutSlash = (address: string): string => address.replace(/\/$/, '');

export const ResManager = new ResourceManager();
export type ResManager = ResourceManager;
provide('ResManager', () => ResManager);

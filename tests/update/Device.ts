/*
 * Simulates a device on which the app is installed, updated, killed and started again. Package
 * folders, the data folder and the host's files lie below one temporary folder, while stored items
 * stay in memory. `start` puts the current disk and storage behind counting proxies and creates a
 * new update manager, so only what was written survives from one start to the next. `update` runs
 * a whole update on top of that, and `runs` compares what a fresh start would load. Call `destroy`
 * at the end, as it removes the folder.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { files, type NativeFiles, useFiles } from '#engine/host/files';
import { useHttpTransport } from '#engine/host/http';
import { type LocalStorage, MemoryStorage, useLocalStorage } from '#engine/host/localStorage';
import { NodeFiles } from '#engine/host/nodeFiles';
import { Node } from '#engine/node';
import { openScene } from '#engine/scene';
import { HotUpdateManager } from '#launch/update/HotUpdateManager';
import { updatedFilesPath } from '#launch/update/updateFolder';
import { type GameFiles, manifestOf, UpdateHost } from '#peer/update/UpdateHost';

/**
 * Calls to files and to the local storage share one count, so a kill can fall between the two.
 * Reads aren't listed: they neither count nor fail.
 */
const writes = new Set(['writeText', 'writeBytes', 'remove', 'rename', 'makeDirectory', 'setItem', 'removeItem']);

/** A phone with the app installed. Its files lie in a temporary folder of this machine, and a fake host offers updates. */
export class Device {
  readonly host: UpdateHost;
  readonly storage = new MemoryStorage();
  readonly folder = mkdtempSync(join(tmpdir(), 'update-'));
  /**
   * Numbers the package folders, so the first install lies in "package1" and the next in
   * "package2".
   */
  private packages = 0;
  /**
   * Assigned by `install`, which the constructor calls.
   */
  private disk!: NativeFiles;

  constructor(packaged: GameFiles, version = '24.08.1') {
    this.host = new UpdateHost(join(this.folder, 'cdn'));
    this.install(packaged, version);
    useHttpTransport(async ({ url }) => {
      // A file that the host doesn't have becomes a 404 with an empty body, not an exception.
      const body = this.host.get(url);
      return { status: body ? 200 : 404, statusText: '', body: body ?? new Uint8Array() };
    });
  }
  destroy(): void {
    rmSync(this.folder, { recursive: true });
    useHttpTransport();
  }

  /** Installs an app package from the store. The device keeps what it has stored. */
  install(packaged: GameFiles, version: string): void {
    const place = join(this.folder, `package${++this.packages}`);
    // The manifest and the version come last, so they win over packaged files of the same name.
    // The manifest lists neither itself nor the version file.
    for (const [path, text] of Object.entries({ ...packaged, 'project.manifest': manifestOf(packaged), 'version.txt': version })) {
      mkdirSync(dirname(join(place, path)), { recursive: true });
      writeFileSync(join(place, path), text);
    }
    // Shared by all packages: a later install finds the folder and keeps the updates in it.
    mkdirSync(join(this.folder, 'data'), { recursive: true });
    this.disk = new NodeFiles(join(this.folder, 'data'), place);
  }

  /** Starts the app, which is killed at write number `killedAt`. That write is lost or incomplete, and all later ones fail. */
  start(killedAt = Number.POSITIVE_INFINITY): HotUpdateManager {
    let count = 0;
    const killable = <T extends object>(host: T): T =>
      new Proxy(host, {
        get: (target, name) => {
          const value = Reflect.get(target, name) as unknown;
          if (typeof value !== 'function') return value;
          return (...args: unknown[]) => {
            // The name is checked first, so only writes raise the count. With `killedAt` 3, two
            // writes succeed, and the third and all later ones throw.
            if (writes.has(String(name)) && ++count >= killedAt) {
              // Only a byte write leaves a trace when it is interrupted: the file's first three
              // bytes. Other writes are lost completely.
              if (count === killedAt && name === 'writeBytes') value.call(target, args[0], (args[1] as Uint8Array).slice(0, 3));
              throw new Error('killed');
            }
            // Called on the real host, not on the proxy, so writes that a method makes through
            // `this` aren't counted again.
            return value.apply(target, args);
          };
        },
      });
    useFiles(killable(this.disk));
    useLocalStorage(killable(this.storage as LocalStorage));
    return openScene().add(new Node('GameManager')).addComponent(HotUpdateManager);
  }
  /**
   * Resolves to false if there is nothing to update. A kill or a refused file makes it reject.
   */
  async update(digest: string, killedAt?: number): Promise<boolean> {
    const manager = this.start(killedAt);
    manager.setCDNRoot('http://files.test/cdn');
    manager.setRemoteManifestMD5(digest);
    if (!(await manager.checkUpdate())) return false;
    await manager.startUpdate(() => {});
    return true;
  }

  /** True if the next start loads every file in this version. */
  runs(version: GameFiles): boolean {
    // Starts without a kill, which also ends the effect of an earlier one.
    this.start();
    const updated = updatedFilesPath();
    return Object.entries(version).every(([path, text]) => {
      const newer = `${updated}/${path}`;
      // An updated file wins over the packaged one, file by file. Without an installed update the
      // path is empty, and everything is read from the package.
      return files.readText(updated && files.exists(newer) ? newer : path) === text;
    });
  }
}

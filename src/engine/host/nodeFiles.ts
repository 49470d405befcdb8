/*
 * Maps the paths of the game onto two real folders, one to write in and one that is only read, and
 * leaves the work to Node's synchronous calls, whose errors pass through to the caller. Each
 * method sends its path through `place` first, and those that change something say so, which shuts
 * them out of the package.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve, sep } from 'node:path';
import type { NativeFiles } from './files';

/** Files in a folder of this machine, for headless runs. Nothing outside that folder and the package's can be reached. */
export class NodeFiles implements NativeFiles {
  readonly writablePath: string;
  private readonly packagePath: string;

  /** Without a folder, each run gets a fresh one. */
  constructor(folder = mkdtempSync(join(tmpdir(), 'client-')), packagePath = join(folder, 'package')) {
    this.writablePath = `${resolve(folder)}/`;
    this.packagePath = resolve(packagePath);
  }

  exists(path: string): boolean {
    return existsSync(this.place(path));
  }
  isDirectory(path: string): boolean {
    // A missing path gives false here, whereas `size` throws for it.
    return statSync(this.place(path), { throwIfNoEntry: false })?.isDirectory() ?? false;
  }
  size(path: string): number {
    return statSync(this.place(path)).size;
  }
  readText(path: string): string {
    return readFileSync(this.place(path), 'utf8');
  }
  readBytes(path: string): Uint8Array {
    // Copies Node's `Buffer` into a plain `Uint8Array`, as `MemoryFiles` returns.
    return new Uint8Array(readFileSync(this.place(path)));
  }
  writeText(path: string, text: string): void {
    writeFileSync(this.place(path, true), text);
  }
  writeBytes(path: string, bytes: Uint8Array): void {
    writeFileSync(this.place(path, true), bytes);
  }
  remove(path: string): void {
    rmSync(this.place(path, true), { recursive: true, force: true });
  }
  rename(from: string, to: string): void {
    // The source counts as a write too, since it disappears.
    renameSync(this.place(from, true), this.place(to, true));
  }
  makeDirectory(path: string): void {
    mkdirSync(this.place(path, true), { recursive: true });
  }

  private place(path: string, write = false): string {
    const packaged = !path.startsWith('/') && !path.startsWith(this.writablePath);
    const root = packaged ? this.packagePath : resolve(this.writablePath);
    const full = packaged ? join(root, path) : resolve(path);
    // The separator keeps out neighbours that share the beginning of the name: with the root
    // `/tmp/a`, `/tmp/ab` is refused and `/tmp/a/b` passes.
    if ((packaged && write) || (full !== root && !full.startsWith(root + sep))) throw new Error(`outside the writable folder: ${path}`);
    return full;
  }
}

/**
 * The files of a native build, synchronous; failures throw.
 * Absolute paths begin with `writablePath`; relative ones name read-only files of the app package.
 */
export interface NativeFiles {
  /** Ends in a slash. */
  readonly writablePath: string;
  exists(path: string): boolean;
  isDirectory(path: string): boolean;
  size(path: string): number;
  readText(path: string): string;
  readBytes(path: string): Uint8Array;
  writeText(path: string, text: string): void;
  writeBytes(path: string, bytes: Uint8Array): void;
  /** Removes a file, or a folder with all that is in it. A missing one is no failure. */
  remove(path: string): void;
  rename(from: string, to: string): void;
  /** Makes a folder, and the folders above it. */
  makeDirectory(path: string): void;
}

/** Keeps files in memory, for hosts without a file system and for tests. */
export class MemoryFiles implements NativeFiles {
  readonly writablePath = '/data/';
  private readonly files = new Map<string, Uint8Array>();
  private readonly folders = new Set<string>(['/data']);

  constructor(packageFiles: Record<string, string | Uint8Array> = {}) {
    for (const [path, content] of Object.entries(packageFiles)) this.files.set(path, toBytes(content));
  }

  exists(path: string): boolean {
    return this.files.has(clean(path)) || this.isDirectory(path);
  }
  isDirectory(path: string): boolean {
    return this.folders.has(clean(path));
  }
  size(path: string): number {
    return this.readBytes(path).length;
  }
  readText(path: string): string {
    return new TextDecoder().decode(this.readBytes(path));
  }
  readBytes(path: string): Uint8Array {
    const bytes = this.files.get(clean(path));
    if (!bytes) throw new Error(`no such file: ${path}`);
    return bytes.slice();
  }
  writeText(path: string, text: string): void {
    this.writeBytes(path, toBytes(text));
  }
  writeBytes(path: string, bytes: Uint8Array): void {
    const folder = clean(path).slice(0, clean(path).lastIndexOf('/'));
    if (!this.folders.has(folder)) throw new Error(`no such folder: ${folder}`);
    this.files.set(clean(path), bytes.slice());
  }
  remove(path: string): void {
    const below = `${clean(path)}/`;
    for (const all of [this.files, this.folders])
      for (const key of [...all.keys()]) if (key === clean(path) || key.startsWith(below)) all.delete(key);
  }
  rename(from: string, to: string): void {
    this.writeBytes(to, this.readBytes(from));
    this.remove(from);
  }
  makeDirectory(path: string): void {
    const names = clean(path).split('/');
    for (let n = 2; n <= names.length; n++) this.folders.add(names.slice(0, n).join('/'));
  }
}

const clean = (path: string): string => path.replace(/\/+/g, '/').replace(/(.)\/$/, '$1');
const toBytes = (content: string | Uint8Array): Uint8Array =>
  typeof content === 'string' ? new TextEncoder().encode(content) : content.slice();

export let files: NativeFiles = new MemoryFiles();
export function useFiles(f: NativeFiles): void {
  files = f;
}

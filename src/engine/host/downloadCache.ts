import { files } from './files';

interface Entry {
  readonly url: string;
  readonly file: string;
}
const listName = 'list.json';

/** Downloaded files on the device, by address. When room is short, the oldest half can be removed. */
export class DownloadCache {
  private readonly folder: string;
  /** The files, the least recently used first. */
  private entries: Entry[] = [];
  private count = 0;

  constructor(name = 'downloads') {
    this.folder = `${files.writablePath}${name}/`;
    files.makeDirectory(this.folder);
    this.open();
  }

  get size(): number {
    return this.entries.length;
  }

  get(url: string): Uint8Array | null {
    const entry = this.entries.find(e => e.url === url);
    if (!entry) return null;
    this.entries = [...this.entries.filter(e => e !== entry), entry];
    try {
      return files.readBytes(this.folder + entry.file);
    } catch {
      this.drop([entry]);
      return null;
    }
  }

  put(url: string, bytes: Uint8Array): void {
    this.drop(this.entries.filter(e => e.url === url));
    const entry = { url, file: `${++this.count}` };
    files.writeBytes(this.folder + entry.file, bytes);
    this.entries.push(entry);
    this.save();
  }

  /** Removes the half of the files that was not used for the longest time. */
  clearOldest(): void {
    this.drop(this.entries.slice(0, Math.ceil(this.entries.length / 2)));
  }
  clear(): void {
    this.drop(this.entries);
  }

  private drop(gone: readonly Entry[]): void {
    if (!gone.length) return;
    for (const entry of gone) files.remove(this.folder + entry.file);
    this.entries = this.entries.filter(e => !gone.includes(e));
    this.save();
  }
  private save(): void {
    files.writeText(this.folder + listName, JSON.stringify(this.entries));
  }
  private open(): void {
    if (!files.exists(this.folder + listName)) return;
    try {
      const entries = JSON.parse(files.readText(this.folder + listName)) as Entry[];
      this.count = Math.max(0, ...entries.map(e => Number(e.file)));
      this.entries = entries;
    } catch {
      // The list is damaged, because its writing was interrupted. Without it the files are unknown, so all are removed.
      files.remove(this.folder);
      files.makeDirectory(this.folder);
    }
  }
}

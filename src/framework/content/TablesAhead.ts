import type { HttpRequest } from '#engine/host/http';
import type { MessageClass } from '#protocol/message';
import { HttpUtil } from '../util/HttpUtil';
import { waitSeconds } from '../util/waits';
import type { ContentFiles } from './ContentFiles';
import { type DigestMap, readDigestMap } from './DigestMap';
import { decodeInParts } from './decodeInParts';

/** Number of parallel requests. Browsers allow six to one server, so two stay free for the game. */
const maxRequests = 4;
/** Seconds to wait after a failed request. */
const retryDelay = 1;

/** Loads tables before the game needs them. Failures aren't reported: `ResManager` then downloads the table as usual. */
export class TablesAhead {
  private readonly files: ContentFiles;
  private waiting: [name: string, type: MessageClass][] = [];
  private readonly requests = new Set<HttpRequest>();
  private readonly tables = new Map<string, { storedName: string; message: Promise<object | null> }>();

  constructor(files: ContentFiles) {
    this.files = files;
  }

  /** Loads the tables in `classes`, which maps file names to message classes. */
  async read(folder: string, mapName: string, classes: ReadonlyMap<string, MessageClass>): Promise<void> {
    this.stop();
    const text = await this.fetch<string>(`${folder}/${mapName}`, 'text');
    const map = text && tryReadDigestMap(text);
    if (!map) return;
    this.files.memory.set(mapName, text);
    this.waiting = [...classes].filter(([name]) => map.has(name) && this.tables.get(name)?.storedName !== map.get(name));
    for (let i = 0; i < maxRequests; i++) void this.loadWaiting(folder, map, this.waiting);
  }
  private async loadWaiting(folder: string, map: DigestMap, waiting: typeof this.waiting): Promise<void> {
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      const [name, type] = next;
      const storedName = map.get(name)!;
      const bytes = await this.fetch<Uint8Array>(`${folder}/${encodeURIComponent(storedName)}`, 'arraybuffer');
      if (bytes?.length) this.tables.set(name, { storedName, message: this.decode(type, bytes) });
      else await waitSeconds(retryDelay);
    }
  }

  /** Stops loading and aborts running requests, which could block the game's own on a bad connection. */
  stop(): void {
    this.waiting.length = 0;
    for (const request of this.requests) request.abort();
    this.requests.clear();
  }

  /** The loaded table; null if it is missing, damaged or outdated. */
  async take(name: string, storedName: string): Promise<object | null> {
    const table = this.tables.get(name);
    return table?.storedName === storedName ? table.message : null;
  }
  clear(): void {
    this.tables.clear();
  }

  private decode(type: MessageClass, bytes: Uint8Array): Promise<object | null> {
    return this.files.work.run(pause => decodeInParts(type, bytes, pause)).catch(() => null);
  }
  /** Downloads a file, or returns null on failure. After `stop` the promise never settles, so its callers end there. */
  private fetch<T>(url: string, type: 'arraybuffer' | 'text'): Promise<T | null> {
    return new Promise(resolve => {
      const request = HttpUtil.request(url, 'GET', type, [], (error, { response }) => {
        this.requests.delete(request);
        resolve(error ? null : (response as T));
      });
      this.requests.add(request);
    });
  }
}

function tryReadDigestMap(text: string): DigestMap | null {
  try {
    return readDigestMap(text);
  } catch {
    return null;
  }
}

import type { PictureFrame } from '#engine/assets/picture';
import { remoteImages } from '#engine/assets/remoteImage';
import { Logger } from '../log/Logger';

const logger = new Logger('ImageLoader');
const MAX_DOWNLOADS = 3;
/** If more pictures than this have no viewer, the longest unused are released. */
const MAX_IDLE = 20;

/** A component that shows a remote picture, or its default picture for null. */
export interface PictureViewer {
  show(frame: PictureFrame | null): void;
}

interface Entry {
  readonly id: number;
  readonly url: string;
  readonly viewers: Set<PictureViewer>;
  frame: PictureFrame | null;
  isLoading: boolean;
}

/** Loads remote pictures, each once for all its viewers. Those with the most viewers load first. */
class RemotePictures {
  private readonly entries = new Map<string, Entry>();
  private waiting: Entry[] = [];
  /** Pictures without a viewer, the longest unused first. */
  private readonly idle = new Set<Entry>();
  private running = 0;
  private lastId = 0;

  request(url: string, viewer: PictureViewer): void {
    let entry = this.entries.get(url);
    if (!entry) this.entries.set(url, (entry = { id: ++this.lastId, url, viewers: new Set(), frame: null, isLoading: false }));
    entry.viewers.add(viewer);
    this.idle.delete(entry);
    if (entry.frame) viewer.show(entry.frame);
    else if (!entry.isLoading && !this.waiting.includes(entry)) this.waiting.push(entry);
    this.startDownloads();
  }

  cancel(url: string, viewer: PictureViewer): void {
    const entry = this.entries.get(url);
    if (!entry?.viewers.delete(viewer)) return;
    viewer.show(null);
    if (entry.viewers.size) return;
    this.waiting = this.waiting.filter(t => t !== entry);
    this.idle.add(entry);
    this.releaseIdle();
  }

  frameOf(url: string): PictureFrame | null {
    return this.entries.get(url)?.frame ?? null;
  }

  private startDownloads(): void {
    this.waiting.sort((a, b) => b.viewers.size - a.viewers.size);
    while (this.running < MAX_DOWNLOADS && this.waiting.length) void this.download(this.waiting.shift()!);
  }

  private async download(entry: Entry): Promise<void> {
    this.running++;
    entry.isLoading = true;
    logger.info(`load -> [${entry.id}] ${entry.url}`);
    try {
      entry.frame = await remoteImages.load(entry.url);
      for (const viewer of entry.viewers) viewer.show(entry.frame);
    } catch (error) {
      logger.warn(`failed -> [${entry.id}] ${entry.url}`, error);
    }
    logger.info(`complete -> [${entry.id}] ${entry.url}`);
    entry.isLoading = false;
    this.running--;
    this.startDownloads();
  }

  private releaseIdle(): void {
    for (const entry of [...this.idle]) {
      if (this.idle.size <= MAX_IDLE) return;
      // Pictures still being loaded are checked again at the next release.
      if (entry.isLoading) continue;
      this.idle.delete(entry);
      if (!entry.frame) continue;
      logger.info(`release -> [${entry.id}] ${entry.url}`);
      entry.frame.release();
      entry.frame = null;
    }
  }
}

export const remotePictures = new RemotePictures();

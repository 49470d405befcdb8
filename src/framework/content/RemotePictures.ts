import type { PictureFrame } from '#engine/assets/picture';
import { remoteImages } from '#engine/assets/remoteImage';
import { Logger } from '../log/Logger';

const logger = new Logger('ImageLoader');
const MAX_DOWNLOADS = 3;
/** How many loaded pictures are kept without a viewer. */
const MAX_IDLE = 20;

/** A component that shows a remote picture, or its default picture for null. */
export interface PictureViewer {
  show(frame: PictureFrame | null): void;
}

interface Task {
  readonly id: number;
  readonly url: string;
  readonly viewers: Set<PictureViewer>;
  frame: PictureFrame | null;
  isLoading: boolean;
}

/** Loads remote pictures, each once for all its viewers. Those with the most viewers load first. */
class RemotePictures {
  private readonly tasks = new Map<string, Task>();
  private waiting: Task[] = [];
  /** Pictures without a viewer, the oldest first. */
  private readonly idle = new Set<Task>();
  private running = 0;
  private lastId = 0;

  request(url: string, viewer: PictureViewer): void {
    let task = this.tasks.get(url);
    if (!task) this.tasks.set(url, (task = { id: ++this.lastId, url, viewers: new Set(), frame: null, isLoading: false }));
    task.viewers.add(viewer);
    this.idle.delete(task);
    if (task.frame) viewer.show(task.frame);
    else if (!task.isLoading && !this.waiting.includes(task)) this.waiting.push(task);
    this.startDownloads();
  }

  cancel(url: string, viewer: PictureViewer): void {
    const task = this.tasks.get(url);
    if (!task?.viewers.delete(viewer)) return;
    viewer.show(null);
    if (task.viewers.size) return;
    this.waiting = this.waiting.filter(t => t !== task);
    this.idle.add(task);
    this.releaseIdle();
  }

  frameOf(url: string): PictureFrame | null {
    return this.tasks.get(url)?.frame ?? null;
  }

  private startDownloads(): void {
    this.waiting.sort((a, b) => b.viewers.size - a.viewers.size);
    while (this.running < MAX_DOWNLOADS && this.waiting.length) void this.download(this.waiting.shift()!);
  }

  private async download(task: Task): Promise<void> {
    this.running++;
    task.isLoading = true;
    logger.info(`load -> [${task.id}] ${task.url}`);
    try {
      task.frame = await remoteImages.load(task.url);
      for (const viewer of task.viewers) viewer.show(task.frame);
    } catch (error) {
      logger.warn(`failed -> [${task.id}] ${task.url}`, error);
    }
    logger.info(`complete -> [${task.id}] ${task.url}`);
    task.isLoading = false;
    this.running--;
    this.startDownloads();
  }

  private releaseIdle(): void {
    for (const task of [...this.idle]) {
      if (this.idle.size <= MAX_IDLE) return;
      // Pictures still being loaded are checked again at the next release.
      if (task.isLoading) continue;
      this.idle.delete(task);
      if (!task.frame) continue;
      logger.info(`release -> [${task.id}] ${task.url}`);
      task.frame.release();
      task.frame = null;
    }
  }
}

export const remotePictures = new RemotePictures();

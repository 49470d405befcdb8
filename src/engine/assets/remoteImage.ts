import { DirectorEvent, director } from '../director';
import { DownloadCache } from '../host/downloadCache';
import { httpGet } from '../host/http';
import { system } from '../host/system';
import type { SpriteFrame } from '../picture';
import { PictureFrame } from './picture';

const maxParallel = 3;
const maxPerFrame = 1;
const maxRetries = 2;

type Picture = Pick<SpriteFrame, 'width' | 'height' | 'image'>;

/** Fetches a picture by its address, in place of the game's own downloads. */
type PictureLoader = (url: string) => Promise<Picture>;
let loadOverHost: PictureLoader | undefined;
/** Sets how pictures are fetched on hosts that make them only from addresses. */
export function useRemotePictures(load: PictureLoader): void {
  loadOverHost = load;
}

/** Decodes an image file. Without a browser window the picture has no size and draws nothing. */
async function decode(bytes: Uint8Array): Promise<Picture> {
  if (typeof createImageBitmap === 'undefined') return { width: 0, height: 0 };
  const image = await createImageBitmap(new Blob([bytes as BlobPart]));
  return { width: image.width, height: image.height, image };
}

interface Job {
  readonly url: string;
  readonly done: (frame: PictureFrame) => void;
  readonly fail: (error: unknown) => void;
}

/**
 * Loads images from the network as sprite frames, a few at a time, so that a list full of portraits doesn't hold up the game's own traffic.
 */
class RemoteImages {
  private readonly frames = new Map<string, Promise<PictureFrame>>();
  private waiting: Job[] = [];
  private running = 0;
  private files: DownloadCache | null = null;

  /** Returns the same frame for the same address until it is released. */
  load(url: string): Promise<PictureFrame> {
    let frame = this.frames.get(url);
    if (!frame) {
      frame = new Promise<PictureFrame>((done, fail) => this.waiting.push({ url, done, fail }));
      this.frames.set(url, frame);
      frame.catch(() => this.frames.delete(url));
      // `startSome` unsubscribes itself when the queue is empty. Subscribing twice has no effect.
      director.on(DirectorEvent.EndOfFrame, this.startSome, this);
    }
    return frame;
  }

  private startSome(): void {
    for (let n = 0; n < maxPerFrame && this.running < maxParallel && this.waiting.length; n++) void this.run(this.waiting.shift()!);
    if (!this.waiting.length) director.off(DirectorEvent.EndOfFrame, this.startSome, this);
  }

  private async run({ url, done, fail }: Job): Promise<void> {
    this.running++;
    try {
      const frame = new PictureFrame(url, loadOverHost ? await loadOverHost(url) : await decode(await this.fetch(url)));
      frame.onRelease = () => {
        this.frames.delete(url);
        (frame.image as ImageBitmap | undefined)?.close?.();
      };
      done(frame);
    } catch (error) {
      fail(error);
    } finally {
      this.running--;
    }
  }

  private async fetch(url: string): Promise<Uint8Array> {
    // Only native builds keep files themselves; pages have the browser's cache.
    if (system.isNative) this.files ??= new DownloadCache('images');
    const kept = this.files?.get(url);
    if (kept) return kept;
    const bytes = await this.download(url);
    this.keep(url, bytes);
    return bytes;
  }

  private async download(url: string): Promise<Uint8Array> {
    for (let tries = 0; ; tries++) {
      try {
        return await httpGet(url, 'arraybuffer');
      } catch (error) {
        if (tries === maxRetries) throw error;
      }
    }
  }

  private keep(url: string, bytes: Uint8Array): void {
    if (!this.files) return;
    try {
      this.files.put(url, bytes);
    } catch {
      // The device is full. The oldest files are removed; this image is shown but not cached.
      this.files.clearOldest();
    }
  }
}

export const remoteImages = new RemoteImages();

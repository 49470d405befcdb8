import type { SpriteFrame } from '../picture';
import { type Pictures, sketchedFrom } from './pictures';

interface Look {
  readonly width: number;
  readonly height: number;
  readonly detail: number;
}

/** Pictures that will be shown soon. They are painted in the spare time of frames. */
export class PrepaintQueue {
  /** Large things on the map. They take many frames each, and are painted only when they are seen. */
  private readonly landmarks = new Map<SpriteFrame, Look>();
  /** The ground, and the pictures of views. */
  private readonly pictures = new Map<SpriteFrame, Look>();
  /** The frames of figures. There are thousands, and most show pieces that are painted already. */
  private readonly figures = new Map<SpriteFrame, Look>();
  private readonly queues = [this.landmarks, this.pictures, this.figures] as const;

  get isEmpty(): boolean {
    return this.queues.every(queue => !queue.size);
  }

  add(frame: SpriteFrame, width?: number, height = frame.height, detail = 1): void {
    const isLandmark = !width && frame.width * height > sketchedFrom;
    const queue = isLandmark ? this.landmarks : frame.quads ? this.figures : this.pictures;
    queue.set(frame, { width: width ?? frame.width, height, detail });
  }
  delete(frame: SpriteFrame): void {
    for (const queue of this.queues) queue.delete(frame);
  }

  /** Paints until the frame's time is used up. The next call continues there. */
  paint(pictures: Pictures): void {
    for (const queue of this.queues)
      for (const [frame, { width, height, detail }] of queue) {
        if (!pictures.paintAhead(frame, width, height, detail)) return;
        queue.delete(frame);
      }
  }
}

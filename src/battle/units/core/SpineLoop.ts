import type { SkeletonEvent } from '#engine/animation/skeleton';
import type { TrackEntry } from '#engine/animation/skeletonPlayer';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';

/**
 * Repeats a skeleton's section between the events "Loop" and "LoopEnd" for some map time. After that, the animation plays on to its end.
 */
export class SpineLoop {
  /** Seconds for which the section repeats; 0 to play it once. */
  duration = 0;
  private startTime = -1;
  private timer: number | null = null;

  get isRunning(): boolean {
    return this.startTime >= 0;
  }

  begin(event: SkeletonEvent): void {
    if (!this.duration) return;
    this.startTime = event.time;
    this.timer = mapDelayCall(() => this.reset(), this.duration);
  }
  repeat(entry: TrackEntry): void {
    if (this.isRunning && !entry.next) entry.trackTime = entry.passStart + this.startTime;
  }
  reset(): void {
    this.startTime = -1;
    this.duration = 0;
    this.timer = stopMapTimer(this.timer);
  }
}

import type { FrameAnimationConfig } from './animationTables';

/** The frames of a flip-book that repeat until a duration or a number of passes is reached. Without a duration they play once. */
export class LoopSection {
  private config: FrameAnimationConfig['loopConfig'];
  private duration = 0;
  private maxPasses = 0;
  private passes = 0;
  /** Seconds spent in the section. */
  private spent = 0;
  /** Seconds since the last frame. */
  private sinceFrame = 0;

  begin(config: FrameAnimationConfig['loopConfig'], duration: number, maxPasses: number): void {
    this.config = config && config.startIndex <= config.endIndex ? config : undefined;
    this.duration = duration;
    this.maxPasses = maxPasses;
    this.passes = config?.times ?? 0;
    this.spent = this.sinceFrame = 0;
  }
  advance(dt: number): void {
    this.sinceFrame += dt;
  }
  endPass(): void {
    this.spent = this.passes = 0;
  }

  frameAfter(shown: number): number {
    const { config, sinceFrame } = this;
    this.sinceFrame = 0;
    if (!config || shown < config.startIndex || shown > config.endIndex) return shown + 1;
    this.spent += sinceFrame;
    if (shown < config.endIndex) return (this.duration > 0 && this.spent >= this.duration ? config.endIndex : shown) + 1;
    const isOver = ++this.passes >= this.maxPasses && this.maxPasses > 0;
    return !isOver && this.spent < this.duration ? config.startIndex : shown + 1;
  }
}

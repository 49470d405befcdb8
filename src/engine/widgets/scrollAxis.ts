/** Share of the speed that sliding content keeps after a second. */
const slidePerSecond = 0.09;
/** Share of the speed that content keeps after a second beyond an end, where it soon turns back. */
const overshootPerSecond = 1e-7;
const minSpeed = 30;
const returnSeconds = 0.3;

const easeOut = (t: number): number => 1 - (1 - t) ** 3;

/** Scroll position in one direction; 0 shows the head of the content. Beyond the ends, the finger pulls against a spring. */
export class ScrollAxis {
  offset = 0;
  private _end = 0;
  bounces = true;
  speed = 0;
  state: 'still' | 'held' | 'slides' | 'glides' = 'still';
  private gripOffset = 0;
  private lastOffset = 0;
  private startOffset = 0;
  private target: () => number = () => 0;
  private seconds = 0;
  private elapsed = 0;

  /** The offset at which the end is visible. */
  get end(): number {
    return this._end;
  }
  /** Sets the end. If the content got shorter, the offset is clamped, unless the content is dragged, slides or swings back. */
  set end(end: number) {
    const wasOut = this.isOut;
    this._end = end;
    if (this.state === 'still') this.jump(this.offset);
    else if (this.state === 'glides' && !wasOut) {
      this.startOffset = this.clamp(this.startOffset);
      this.offset = this.clamp(this.offset);
    }
  }

  get isOut(): boolean {
    return this.offset < 0 || this.offset > this.end;
  }
  clamp(offset: number): number {
    return Math.min(this.end, Math.max(0, offset));
  }

  hold(): void {
    this.state = 'held';
    this.speed = 0;
    this.gripOffset = this.unstretch(this.offset);
    this.lastOffset = this.offset;
  }
  /** Follows the finger. `distance` is measured from where `hold` was called. */
  pull(distance: number): void {
    this.offset = this.stretch(this.gripOffset + distance);
  }
  release(inertia: boolean): void {
    if (this.state !== 'held') return;
    if (this.isOut) this.glideBack();
    else if (inertia && Math.abs(this.speed) > minSpeed) this.state = 'slides';
    else this.stop();
  }
  stop(): void {
    this.state = 'still';
    this.speed = 0;
  }
  jump(offset: number): void {
    this.stop();
    this.offset = this.clamp(offset);
  }
  /** Scrolls to a target in some seconds. The target is read at every step, since rows that come in on the way may move it. */
  glide(target: () => number, seconds: number): void {
    this.state = 'glides';
    this.speed = 0;
    this.startOffset = this.offset;
    this.target = target;
    this.seconds = seconds;
    this.elapsed = 0;
  }
  private glideBack(): void {
    const toEnd = this.offset > 0;
    this.glide(() => (toEnd ? this.end : 0), returnSeconds);
  }
  /** Called when the content before the visible part has grown, so that everything stays where the player sees it. */
  shift(by: number): void {
    this.offset += by;
    this.gripOffset += by;
    this.lastOffset += by;
    this.startOffset += by;
  }

  step(dt: number): void {
    if (this.state === 'still' || dt <= 0) return;
    if (this.state === 'held') {
      // The speed is smoothed, so that a finger that rests before it lifts throws nothing.
      this.speed += ((this.offset - this.lastOffset) / dt - this.speed) * Math.min(1, dt * 25);
      this.lastOffset = this.offset;
    } else if (this.state === 'slides') this.stepSlide(dt);
    else this.stepGlide(dt);
  }
  private stepSlide(dt: number): void {
    this.offset += this.speed * dt;
    this.speed *= (this.isOut ? overshootPerSecond : slidePerSecond) ** dt;
    if (this.isOut && !this.bounces) this.jump(this.offset);
    else if (Math.abs(this.speed) >= minSpeed) return;
    else if (this.isOut) this.glideBack();
    else this.stop();
  }
  private stepGlide(dt: number): void {
    this.elapsed += dt;
    const t = Math.min(1, this.elapsed / this.seconds);
    const target = this.target();
    this.offset = this.startOffset + (target - this.startOffset) * easeOut(t);
    if (t === 1) this.stop();
  }

  private stretch(position: number): number {
    const clamped = this.clamp(position);
    return this.bounces ? clamped + (position - clamped) / 2 : clamped;
  }
  private unstretch(offset: number): number {
    const clamped = this.clamp(offset);
    return clamped + (offset - clamped) * 2;
  }
}

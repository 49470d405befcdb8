import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { barOf, fillOf } from './healthBars';

/** The most hits in the queue. Beyond that, the oldest is dropped. */
const MAX_WAITING_HITS = 3;
/** Durations in seconds. `crossing` is the time until a hit continues in the next bar, including `drain`, which empties the current one. */
const DURATIONS = { front: 0.06, trail: 0.3, drain: 0.1, crossing: 0.15 };

/** Moves a progress bar at constant speed. Reused for every hit, so that none allocates a tween. */
class Glide {
  private from = 1;
  private to = 1;
  private seconds = 0;
  private passed = 0;

  start(bar: ProgressBar, to: number, seconds: number): void {
    this.from = bar.progress;
    this.to = to;
    this.seconds = seconds;
    this.passed = 0;
  }
  advance(bar: ProgressBar, dt: number): void {
    if (this.passed >= this.seconds) return;
    this.passed = Math.min(this.seconds, this.passed + dt);
    bar.progress = this.from + ((this.to - this.from) * this.passed) / this.seconds;
  }
}

/** A boss's health as a stack of coloured bars. Hits are animated one after the other. `bossHealth` of the kit makes one. */
export class BossHealthBars extends BaseComponent {
  fastProgressBar!: Part<ProgressBar>;
  slowProgressBar!: Part<ProgressBar>;
  /** Shows the colour of the next bar behind the present one. */
  barBg!: Part<Sprite>;
  hpBarCountText!: Part<Label>;
  /** The colours of the bars. They repeat if there are more bars than colours. */
  barColours!: Part<readonly number[]>;

  private bars: readonly number[] = [];
  private shown = 0;
  /** The queued hits, oldest first. Each takes two entries: the damage before and after the hit. */
  private readonly waiting = new Float64Array(2 * MAX_WAITING_HITS);
  private waitingCount = 0;
  private readonly front = new Glide();
  private readonly trail = new Glide();
  private phase: 'idle' | 'draining' | 'crossed' | 'settling' = 'idle';
  private phaseLeft = 0;
  /** Index of the bar that the current hit has reached. */
  private currentBar = 0;
  /** The total damage after the current hit. */
  private damageAfterHit = 0;

  /** Shows the bars as they are after this damage, without an animation. */
  show(bars: readonly number[], damage = 0): void {
    this.bars = bars;
    this.waitingCount = 0;
    this.phase = 'idle';
    this.showBar(barOf(bars, damage));
    this.fastProgressBar.progress = this.slowProgressBar.progress = fillOf(bars, damage);
  }

  addHit(before: number, after: number): void {
    const { waiting } = this;
    if (this.waitingCount === MAX_WAITING_HITS) this.dropOldest();
    waiting[2 * this.waitingCount] = before;
    waiting[2 * this.waitingCount + 1] = after;
    this.waitingCount++;
    if (this.phase === 'idle') this.playNext();
  }

  override update(dt: number): void {
    if (this.phase === 'idle') return;
    this.front.advance(this.fastProgressBar, dt);
    this.trail.advance(this.slowProgressBar, dt);
    this.phaseLeft -= dt;
    if (this.phaseLeft > 0) return;
    if (this.phase === 'settling') this.playNext();
    else if (this.phase === 'crossed') this.animateHit();
    else {
      this.switchToBar(++this.currentBar);
      this.phase = 'crossed';
      this.phaseLeft = DURATIONS.crossing - DURATIONS.drain;
    }
  }

  private dropOldest(): void {
    this.waiting.copyWithin(0, 2);
    this.waitingCount--;
  }
  private playNext(): void {
    this.phase = 'idle';
    if (!this.waitingCount) return;
    this.currentBar = barOf(this.bars, this.waiting[0]);
    this.damageAfterHit = this.waiting[1];
    this.dropOldest();
    this.animateHit();
  }
  private animateHit(): void {
    const isCrossing = this.currentBar < barOf(this.bars, this.damageAfterHit);
    if (!isCrossing) this.switchToBar(this.currentBar);
    const to = isCrossing ? 0 : fillOf(this.bars, this.damageAfterHit);
    this.phase = isCrossing ? 'draining' : 'settling';
    this.phaseLeft = isCrossing ? DURATIONS.drain : DURATIONS.trail;
    this.front.start(this.fastProgressBar, to, DURATIONS.front);
    this.trail.start(this.slowProgressBar, to, this.phaseLeft);
  }

  private switchToBar(bar: number): void {
    if (bar === this.shown) return;
    this.showBar(bar);
    this.fastProgressBar.progress = this.slowProgressBar.progress = 1;
  }
  private showBar(bar: number): void {
    const { barColours: colours, bars } = this;
    const isLast = bar >= bars.length - 1;
    this.shown = bar;
    this.fastProgressBar.bar.colour = colours[bar % colours.length];
    this.barBg.colour = colours[(bar + 1) % colours.length];
    this.hpBarCountText.string = `x${bars.length - bar}`;
    this.barBg.node.active = this.hpBarCountText.node.active = !isLast;
    const trail = this.slowProgressBar.bar;
    trail.colour = isLast ? this.fastProgressBar.bar.colour : 0xffffff;
    trail.node.opacity = isLast ? 128 : 255;
  }
}

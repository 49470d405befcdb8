/*
 * Moves a bar and its label through the launch steps. Entering a step puts the bar at the start of
 * that step's band, and a timer then adds small increments up to the band's end. Measured step
 * times go to storage and set the timer's pace at a later launch. `begin` comes first, since the
 * logged total counts from it.
 */
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { LaunchProgress, LaunchStep } from './LaunchConst';

const logger = new Logger('LaunchView');
const creepStep = 0.01;
const defaultTick = 100;

/** The launch's progress bar. During each step, it creeps as fast as the step was at the last launch. */
export class StepProgress {
  private readonly bar: Sprite;
  private readonly label: Label;
  private step: LaunchStep | undefined;
  private stepBegan = 0;
  private launchBegan = 0;
  /** A timer of the browser, since the game's clock doesn't run yet. */
  private creep: ReturnType<typeof setInterval> | undefined;

  constructor(bar: Sprite, label: Label) {
    this.bar = bar;
    this.label = label;
  }

  begin(): void {
    this.launchBegan = Date.now();
    this.set(0);
  }
  /** Sets the progress, from 0 to 1. `format` takes the percentage in place of "{0}". */
  set(share: number, format?: string): void {
    this.bar.fillRange = share;
    const text = `${(share * 100).toFixed(2)}%`;
    this.label.string = format ? Formatter.formatText(format, text) : text;
  }

  enter(step: LaunchStep): void {
    const band = LaunchProgress[step];
    if (!band) return;
    const now = Date.now();
    // Stores a time only when the directly following step begins. After a jump, the time could
    // cover more than one step.
    if (this.step !== undefined && step === this.step + 1) remember(this.step, now - this.stepBegan);
    this.step = step;
    this.stepBegan = now;
    if (step === LaunchStep.COMPLETE_LAUNCH) logger.info(`launched in ${now - this.launchBegan} ms`);
    this.set(band.startProgress);
    this.stop();
    const last = StorageManager.Instance.getNumber(keyOf(step));
    // With a band from 0.2 to 0.5 there are 30 increments, so a stored 3000 ms gives a tick of 100
    // ms.
    const tick = last ? last / ((band.endProgress - band.startProgress) / creepStep) : defaultTick;
    this.creep = setInterval(() => {
      if (!this.bar.isValid || this.bar.fillRange >= band.endProgress) this.stop();
      else this.set(this.bar.fillRange + creepStep);
    }, tick);
  }
  /**
   * Places the bar by a known ratio: 0.5 in a band from 0.2 to 0.4 gives 0.3. The creep stops
   * first, or it would move the bar on.
   */
  enterAt(step: LaunchStep, ratio: number, format?: string): void {
    this.stop();
    const { startProgress, endProgress } = LaunchProgress[step];
    this.set(startProgress + (endProgress - startProgress) * ratio, format);
  }
  stop(): void {
    clearInterval(this.creep);
  }
}

const keyOf = (step: LaunchStep): string => StorageKey.LAUNCH_STEP_TIME + step;
const remember = (step: LaunchStep, ms: number): void => StorageManager.Instance.setNumber(keyOf(step), Math.ceil(ms));

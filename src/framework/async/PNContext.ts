import { DirectorEvent, director } from '#engine/director';
import type { Node } from '#engine/node';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';
import { Logger } from '../log/Logger';
import { waitSeconds } from '../util/waits';
import { CallQueue } from './CallQueue';

const logger = new Logger('PNContext');
const report = (error: unknown): void => logger.error(error);

/** Frame callbacks and waits for code that is no component. */
export class PNContext extends SingletonComponent<PNContext>('PNContext') {
  private readonly beforeUpdate = new CallQueue(report);
  private readonly inUpdate = new CallQueue(report);
  private readonly afterUpdate = new CallQueue(report);
  private readonly endOfFrame = new CallQueue(report);
  /** Functions called each frame. The list is replaced, never changed, so that functions can be added and removed during the loop. */
  private updaters: readonly ((dt: number) => void)[] = [];

  get persistNode(): Node {
    return this.node;
  }

  override onLoad(): void {
    director.on(DirectorEvent.BeforeUpdate, this.beforeUpdate.run, this.beforeUpdate);
    director.on(DirectorEvent.AfterUpdate, this.afterUpdate.run, this.afterUpdate);
    director.on(DirectorEvent.EndOfFrame, this.endOfFrame.run, this.endOfFrame);
  }
  override onDestroy(): void {
    for (const queue of [this.beforeUpdate, this.afterUpdate, this.endOfFrame]) director.offTarget(queue);
    super.onDestroy();
  }

  override update(dt: number): void {
    Logger.frameCount++;
    this.inUpdate.run();
    const updaters = this.updaters;
    for (let i = 0; i < updaters.length; i++) {
      try {
        updaters[i](dt);
      } catch (error) {
        report(error);
      }
    }
  }

  /** Calls a function once, in the next update. */
  callLater<A extends unknown[]>(callback: (...args: A) => unknown, target: unknown = null, ...args: A): void {
    if (typeof callback !== 'function') throw new Error('callback is null');
    this.inUpdate.add(callback, target, args);
  }
  /** Calls a function in every update until `unscheduleUpdate`. */
  scheduleUpdate(callback: (dt: number) => void): void {
    if (typeof callback !== 'function' || this.updaters.includes(callback)) return;
    this.updaters = [...this.updaters, callback];
  }
  unscheduleUpdate(callback: (dt: number) => void): void {
    this.updaters = this.updaters.filter(c => c !== callback);
  }

  waitForBeforeUpdate(): Promise<void> {
    return this.beforeUpdate.wait();
  }
  waitForUpdate(): Promise<void> {
    return this.inUpdate.wait();
  }
  /** Resolves after all updates of the frame, when layouts are done. */
  waitForAfterUpdate(): Promise<void> {
    return this.afterUpdate.wait();
  }
  waitForEndFrame(): Promise<void> {
    return this.endOfFrame.wait();
  }
  /** Waits for that many updates, but for at least one. */
  async waitFrames(frames: number): Promise<void> {
    const from = director.totalFrames;
    do await this.waitForUpdate();
    while (director.totalFrames - from < frames);
  }

  /** Waits in real time, which also passes while the game is paused. */
  waitSeconds(seconds: number): Promise<void> {
    return seconds > 0 ? waitSeconds(seconds) : Promise.resolve();
  }
  /** Rejects with "timeout" after `seconds`. Use with `Promise.race`. Without a positive number it resolves at once. */
  timeOutSeconds(seconds: number): Promise<void> {
    if (!(seconds > 0)) return Promise.resolve();
    return new Promise((_, reject) => setTimeout(() => reject(new Error('timeout')), seconds * 1000));
  }
  /** Runs the callback in the next update if `delay` is 0. Other delays exist only in an editor, and do nothing here. */
  setEditorTimeout(callback: () => void, delay: number): void {
    if (delay === 0) this.callLater(callback);
  }
}
nameClass('pn.Context', PNContext);

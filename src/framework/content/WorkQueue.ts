import { type Pause, pauses } from '../util/pauses';

/**
 * Runs heavy work one piece after the other, so that many files arriving together don't block frames. Long work awaits `pause` between its
 * steps.
 */
export class WorkQueue {
  private readonly pause: Pause = pauses();
  private last: Promise<unknown> = Promise.resolve();

  run<T>(work: (pause: Pause) => T | Promise<T>): Promise<T> {
    const result = this.last.then(async () => {
      await this.pause();
      return work(this.pause);
    });
    this.last = result.catch(() => {});
    return result;
  }
}

import { type Pause, pauses } from '../util/pauses';

/**
 * Does heavy work one piece after the other, so that frames go on however many files arrive at once. Work of many steps awaits the given
 * `pause` between them.
 */
export class WorkLine {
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

import { Logger } from '../log/Logger';
import { Feature } from './Feature';

const logger = new Logger('AutoRetryInvoker');

/** Loads a value once and shares it between all callers. After a failure, the next call loads again. */
export class AutoRetryInvoker<T> {
  private readonly executor: () => Promise<T>;
  private attempt: Feature<T> | null = null;

  constructor(executor: () => Promise<T>) {
    this.executor = executor;
  }

  /** Whether the last attempt has succeeded or failed. */
  get isDone(): boolean {
    return this.attempt?.isDone ?? false;
  }
  get isSucceed(): boolean {
    return this.attempt?.isSuccess ?? false;
  }

  result(): Promise<T> {
    if (!this.attempt || (this.isDone && !this.isSucceed)) {
      this.attempt = new Feature<T>();
      void this.run(this.attempt);
    }
    return this.attempt.promise;
  }
  invoke(): void {
    void this.result();
  }

  private async run(attempt: Feature<T>): Promise<void> {
    try {
      attempt.resolve(await this.executor());
    } catch (error) {
      logger.error(error);
      attempt.reject(error);
    }
  }
}

/** A promise with public `resolve` and `reject`, and its state as fields. */
export class Feature<T = void> {
  isDone = false;
  isSuccess = false;
  result: T | undefined;
  error: unknown;
  readonly promise: Promise<T>;
  resolve!: (value: T) => void;
  reject!: (error: unknown) => void;

  constructor() {
    this.promise = new Promise<T>((resolve, reject) => {
      this.resolve = value => {
        this.settle(true, value, undefined);
        resolve(value);
      };
      this.reject = error => {
        this.settle(false, undefined, error);
        reject(error);
      };
    });
    // Prevents an unhandled rejection when nobody awaits the promise.
    this.promise.catch(() => {});
  }

  get(): Promise<T> {
    return this.promise;
  }
  waitResult(): Promise<T> {
    return this.promise;
  }
  /** Resolves once the promise has settled, even if it was rejected. */
  async waitDone(): Promise<void> {
    await this.promise.catch(() => {});
  }

  private settle(success: boolean, result: T | undefined, error: unknown): void {
    if (this.isDone) return;
    this.isDone = true;
    this.isSuccess = success;
    this.result = result;
    this.error = error;
  }
}

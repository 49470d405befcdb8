/** Tells asynchronous work that its result is no longer needed. */
export class CancellationToken {
  private cancelled = false;
  private readonly outer: CancellationToken | undefined;

  /** Cancelling `outer` also cancels this token. */
  constructor(outer?: CancellationToken) {
    this.outer = outer;
  }
  get isCancellationRequested(): boolean {
    return this.cancelled || (this.outer?.isCancellationRequested ?? false);
  }
  cancel(): void {
    this.cancelled = true;
  }
}

/** Given to work that may become unwanted, and told once when it does. */
export class CancellationToken {
  private cancelled = false;
  private readonly outer: CancellationToken | undefined;

  /** Cancelling `outer` cancels this one, too. */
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

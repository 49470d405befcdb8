/** Told once that the work it was given to is no longer wanted. */
export class CancellationToken {
  private cancelled = false;
  private readonly outer: CancellationToken | undefined;

  /** It is also cancelled when `outer` is. */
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

import { CancellationToken } from './CancellationToken';

/**
 * Cancels the previous run of some work when a new one begins. Each run calls `begin()` first, and stops after any wait if the returned
 * token is cancelled.
 */
export class Latest {
  private token: CancellationToken | null = null;
  private readonly owner: { getCancelToken(): CancellationToken } | undefined;

  /** If there is an owner, disabling it also cancels the run. */
  constructor(owner?: { getCancelToken(): CancellationToken }) {
    this.owner = owner;
  }
  begin(): CancellationToken {
    this.cancel();
    return (this.token = new CancellationToken(this.owner?.getCancelToken()));
  }
  cancel(): void {
    this.token?.cancel();
  }
}

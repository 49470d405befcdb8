import { CancellationToken } from './CancellationToken';

/** For work of which only the newest run counts. A run takes `begin()` first, and stops after any wait if that token is cancelled. */
export class Latest {
  private token: CancellationToken | null = null;
  private readonly owner: { getCancelToken(): CancellationToken } | undefined;

  /** Disabling the owner also cancels the run. */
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

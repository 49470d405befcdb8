import { CancellationToken } from './CancellationToken';

/** For work of which only the newest run counts: take `begin()`, and after each wait stop if the token is cancelled. */
export class Latest {
  private token: CancellationToken | null = null;
  private readonly owner: { getCancelToken(): CancellationToken } | undefined;

  /** Disabling the owner cancels the run, too. */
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

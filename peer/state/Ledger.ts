/** Data that a request can change. */
export interface Account {
  /** Records the current state. Returns a function that keeps later changes, or undoes them if `keep` is false. */
  open(): (keep: boolean) => void;
}

/** Runs requests as transactions: if one fails, all of its changes are undone. */
export class Ledger {
  private opened: Map<Account, (keep: boolean) => void> | null = null;
  private postponed: (() => void)[] = [];

  /** Adds data to the running transaction. Call it before the data can change. */
  touch(account: Account): void {
    if (this.opened && !this.opened.has(account)) this.opened.set(account, account.open());
  }
  /** Postpones an action that can't be undone until the request has succeeded and its reply is sent. */
  afterCommit(action: () => void): void {
    if (this.opened) this.postponed.push(action);
    else action();
  }

  /** Runs `work` as a transaction. If it throws, all changes are undone. */
  transact<T>(work: () => T): T {
    const opened = (this.opened = new Map<Account, (keep: boolean) => void>());
    let isDone = false;
    try {
      const result = work();
      isDone = true;
      return result;
    } finally {
      this.opened = null;
      if (!isDone) this.postponed = [];
      for (const settle of opened.values()) settle(isDone);
    }
  }
  runPostponed(): void {
    for (const action of this.postponed.splice(0)) action();
  }
}

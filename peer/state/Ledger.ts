/** Something that a request may change. */
export interface Account {
  /** Remembers the present state. The function that it returns keeps the changes since, or takes them back. */
  open(): (keep: boolean) => void;
}

/** Makes a request happen wholly or not at all. */
export class Ledger {
  private opened: Map<Account, (keep: boolean) => void> | null = null;
  private waiting: (() => void)[] = [];

  /** Opens an account. Call it before the account is handed to anybody. */
  touch(account: Account): void {
    if (this.opened && !this.opened.has(account)) this.opened.set(account, account.open());
  }
  /** Does what can't be taken back, once the request has succeeded and is answered. */
  afterwards(action: () => void): void {
    if (this.opened) this.waiting.push(action);
    else action();
  }

  /** Does `work`. Where that throws, nothing has happened. */
  book<T>(work: () => T): T {
    const opened = (this.opened = new Map<Account, (keep: boolean) => void>());
    let isDone = false;
    try {
      const result = work();
      isDone = true;
      return result;
    } finally {
      this.opened = null;
      if (!isDone) this.waiting = [];
      for (const settle of opened.values()) settle(isDone);
    }
  }
  runWaiting(): void {
    for (const action of this.waiting.splice(0)) action();
  }
}

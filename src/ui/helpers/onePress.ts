/** Shared by several buttons, so that only one of their actions runs at a time. */
export class PressGuard {
  isBusy = false;
}

/** Wraps a click handler so that further clicks are ignored until it has finished: `button.addClick(onePress(() => this.buy()))`. */
export function onePress<A extends unknown[]>(action: (...args: A) => unknown, guard = new PressGuard()): (...args: A) => Promise<void> {
  return async (...args) => {
    if (guard.isBusy) return;
    guard.isBusy = true;
    try {
      await action(...args);
    } finally {
      guard.isBusy = false;
    }
  };
}

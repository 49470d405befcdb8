/** Shared by buttons of which only one may be at work at a time. */
export class PressGuard {
  isBusy = false;
}

/** The action, deaf to presses until its last run has settled, however it ends: `button.addClick(onePress(() => this.buy()))`. */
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

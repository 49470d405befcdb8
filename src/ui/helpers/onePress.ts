/** Lets only one of several buttons be at work at a time: they share one guard. */
export class PressGuard {
  isBusy = false;
}

/** Wraps an action so that presses are ignored until its last run has settled: `button.addClick(onePress(() => this.buy()))`. */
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

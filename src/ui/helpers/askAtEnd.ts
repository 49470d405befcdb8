import type { Component } from '#engine/component';

/**
 * Returns an end callback for a countdown, which requests the next period from the server. If the server still returns the old end, the
 * countdown calls it again at once. The next request is then delayed by `gap` seconds after the reply, and until the owner is visible.
 */
export function askAtEnd(owner: Component, ask: () => Promise<unknown>, gap = 3): () => void {
  let isResting = false;
  let isWanted = false;
  const wake = (): void => {
    isResting = false;
    if (isWanted) void run();
  };
  const run = async (): Promise<void> => {
    isWanted = false;
    isResting = true;
    try {
      await ask();
    } finally {
      if (owner.isValid) owner.scheduleOnce(wake, gap);
    }
  };
  return () => {
    isWanted = true;
    if (isResting) return;
    if (owner.isRunning) void run();
    else owner.scheduleOnce(wake);
  };
}

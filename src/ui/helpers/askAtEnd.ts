import type { Component } from '#engine/component';

/**
 * Returns an end callback for a countdown, which requests the next period from the server. If the server still returns the old end, the
 * countdown calls it again at once. The next request is then delayed by `gap` seconds after the reply, and until the owner is visible.
 */
export function askAtEnd(owner: Component, ask: () => Promise<unknown>, gap = 3): () => void {
  let isCoolingDown = false;
  let isRequested = false;
  const endCoolDown = (): void => {
    isCoolingDown = false;
    if (isRequested) void run();
  };
  const run = async (): Promise<void> => {
    isRequested = false;
    isCoolingDown = true;
    try {
      await ask();
    } finally {
      if (owner.isValid) owner.scheduleOnce(endCoolDown, gap);
    }
  };
  return () => {
    isRequested = true;
    if (isCoolingDown) return;
    if (owner.isRunning) void run();
    else owner.scheduleOnce(endCoolDown);
  };
}

import type { Component } from '#engine/component';

/** Seconds from a reply to the next request. */
const COOL_DOWN = 3;

/**
 * Returns an end callback for a countdown, which requests the next period from the server. If the server still returns the old end, the
 * countdown calls it again at once. The next request is then delayed, at least until the owner is visible.
 */
export function askAtEnd(owner: Component, ask: () => Promise<unknown>): () => void {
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
      if (owner.isValid) owner.scheduleOnce(endCoolDown, COOL_DOWN);
    }
  };
  return () => {
    isRequested = true;
    if (isCoolingDown) return;
    if (owner.isRunning) void run();
    else owner.scheduleOnce(endCoolDown);
  };
}

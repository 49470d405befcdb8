import type { Component } from '#engine/component';

/**
 * What a countdown calls at its end in order to fetch the next period. Should the server still name the old end, the countdown ends
 * again at once: the next question then waits for `gap` seconds after the answer, and for the owner to be shown.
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

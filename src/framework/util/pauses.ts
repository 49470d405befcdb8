export type Pause = () => Promise<void> | undefined;

/**
 * For long work in a loop: awaiting the returned function lets the host draw and take input whenever `budget` milliseconds
 * have passed since the last time.
 */
export function pauses(budget = 2): Pause {
  let since = performance.now();
  return () => {
    if (performance.now() - since < budget) return undefined;
    return new Promise(resolve => {
      nextTurn(() => {
        since = performance.now();
        resolve();
      });
    });
  };
}

/** Browsers hold back time-outs that follow each other, and let a hidden page have one a second: messages always get through. */
function makeNextTurn(): (callback: () => void) => void {
  if (typeof setImmediate !== 'undefined') return callback => setImmediate(callback);
  if (typeof MessageChannel === 'undefined') return callback => setTimeout(callback);
  const { port1, port2 } = new MessageChannel();
  const waiting: (() => void)[] = [];
  port1.onmessage = () => waiting.shift()?.();
  return callback => {
    waiting.push(callback);
    port2.postMessage(null);
  };
}
const nextTurn = makeNextTurn();

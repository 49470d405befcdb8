export type Pause = () => Promise<void> | undefined;

/**
 * Returns a function to await in long loops. Whenever `budget` milliseconds have passed since the last time, it lets the host draw and take
 * input.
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

/**
 * Makes a way to go on in the host's next turn. It uses messages, since browsers hold back time-outs that follow each other, and allow a
 * hidden page one a second.
 */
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

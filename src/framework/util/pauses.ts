export type Pause = () => Promise<void> | undefined;

/**
 * Returns a function to await within long loops. Every `budgetMS` milliseconds it yields to the host, so that frames and input aren't
 * blocked.
 */
export function pauses(budgetMS = 2): Pause {
  let since = performance.now();
  return () => {
    if (performance.now() - since < budgetMS) return undefined;
    return new Promise(resolve => {
      runInNextTask(() => {
        since = performance.now();
        resolve();
      });
    });
  };
}

/**
 * Returns a function that runs a callback in the host's next task. Uses messages where possible: browsers delay repeated time-outs, in
 * hidden pages to one a second.
 */
function makeTaskRunner(): (callback: () => void) => void {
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
const runInNextTask = makeTaskRunner();

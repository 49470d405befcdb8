/**
 * For long work in a loop: awaiting the returned function lets the host draw and take input whenever `budget` milliseconds
 * have passed since the last time.
 */
export function pauses(budget = 4): () => Promise<void> | undefined {
  let since = performance.now();
  return () => {
    if (performance.now() - since < budget) return undefined;
    return new Promise(resolve => {
      setTimeout(() => {
        since = performance.now();
        resolve();
      });
    });
  };
}

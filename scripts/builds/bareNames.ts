/** What `src/app/miniGame/globals.ts` gives to the whole program in place of the host's own, which are missing or differ. */
export const bareNames = [
  'AbortController',
  'AudioContext',
  'Path2D',
  'TextDecoder',
  'TextEncoder',
  'URL',
  'cancelAnimationFrame',
  'clearInterval',
  'clearTimeout',
  'globalThis',
  'navigator',
  'performance',
  'queueMicrotask',
  'requestAnimationFrame',
  'setInterval',
  'setTimeout',
] as const;

/** Global names that the whole program takes from `src/app/miniGame/globals.ts`, since the host's own are missing or differ. */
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

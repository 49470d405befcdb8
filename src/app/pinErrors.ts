import { ConsoleEx } from '#framework/log/ConsoleEx';

/** Logged errors go to `write`, also after the client has silenced the console. Gives what undoes it. */
export function pinErrors(write: (...args: unknown[]) => void): () => void {
  const { error } = console;
  Object.defineProperty(console, 'error', { get: () => write, set() {}, configurable: true });
  ConsoleEx.error = write;
  return () => Object.defineProperty(console, 'error', { value: error, writable: true });
}

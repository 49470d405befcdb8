import { ConsoleEx } from '#framework/log/ConsoleEx';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { services } from '#framework/services';
import { litDots, watchDots } from '#ui/redDot/litDots';

const outputs = ['log', 'info', 'warn', 'debug'] as const;

/**
 * Keeps the console working for developers, although the client silences it at the start. Of the messages of the client's loggers, only
 * errors are written, by `writeError`. Returns a function that restores the console.
 */
export function keepConsole(writeError: (...args: unknown[]) => void): () => void {
  const former = Object.getOwnPropertyDescriptors(console);
  const keep = (output: keyof Console, write: unknown): void =>
    void Object.defineProperty(console, output, { get: () => write, set() {}, configurable: true, enumerable: true });
  for (const output of outputs) keep(output, console[output]);
  keep('error', writeError);
  ConsoleEx.error = writeError;
  Logger.level = LogLevel.ERROR;
  return () => void Object.defineProperties(console, former);
}

/**
 * The object that is called `game` in the browser's console: all services by name, and `dots()`, which explains the lit red dots. Steps of
 * `npm run picture` can use it too.
 */
export const consoleGame: Readonly<Record<string, unknown>> = Object.create(services, { dots: { value: litDots } });

export function openToDeveloper(): void {
  keepConsole(console.error);
  watchDots();
  Object.assign(globalThis, { game: consoleGame });
}

import { LogLevel } from './LogLevel';

/** Logs to the console with a tag. */
export class Logger {
  /** Number of the current frame, counted by `PNContext`. */
  static frameCount = 0;
  /** Messages below this level are dropped. Errors are logged at any level. */
  static level: LogLevel = LogLevel.INFO;

  readonly tag: string;

  constructor(tag: string) {
    this.tag = tag;
  }

  // `console` functions are read at every call, since the root component replaces them at start-up.
  debug(...args: unknown[]): void {
    if (Logger.level <= LogLevel.DEBUG) console.debug(this.head, ...args);
  }
  info(...args: unknown[]): void {
    if (Logger.level <= LogLevel.INFO) console.info(this.head, ...args);
  }
  warn(...args: unknown[]): void {
    if (Logger.level <= LogLevel.WARN) console.warn(this.head, ...args);
  }
  error(...args: unknown[]): void {
    console.error(this.head, ...args);
  }
  /** Logs an error if the condition is falsy. Never throws. */
  assert(condition: unknown, ...message: unknown[]): void {
    if (!condition) this.error(...message);
  }

  private get head(): string {
    return `[${Logger.frameCount}] [${this.tag}]`;
  }
}

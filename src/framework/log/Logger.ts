import { LogLevel } from './LogLevel';

/** Writes to the console under a tag. It never stops its caller. */
export class Logger {
  /** The number of frames so far. The per-frame context keeps it. */
  static frameCount = 0;
  /** The level below which lines are dropped. */
  static level: LogLevel = LogLevel.INFO;

  readonly tag: string;

  constructor(tag: string) {
    this.tag = tag;
  }

  // The console's function is read at every call, since the root component replaces it at start-up.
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
  /** Reports the message when the condition is false, and goes on. */
  assert(condition: unknown, ...message: unknown[]): void {
    if (!condition) this.error(...message);
  }

  private get head(): string {
    return `[${Logger.frameCount}] [${this.tag}]`;
  }
}

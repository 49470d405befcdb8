/*
 * Filters messages by level and sends the rest to the console with a timestamp. The level methods
 * go through `write`, which compares levels, then `log`, then `LogOutputConsole`, which picks the
 * console function and only then has `LogUtils` join the arguments. A dropped message thus costs
 * no formatting.
 */
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';
import { LogLevel } from './LogLevel';
import { jsonText } from './text';

type ConsoleOutput = 'log' | 'warn' | 'error';

export const LogUtils = {
  /** Joins the arguments to one text. Lazy texts are formatted here. */
  formatMsgs(args: readonly unknown[]): string {
    return args
      .map(arg => {
        // Other types pass unchanged, and `join` turns undefined into an empty text. null counts
        // as an object here and comes out as "null".
        if (typeof arg !== 'object') return arg;
        const lazy = arg as { format?: unknown } | null;
        return typeof lazy?.format === 'function' ? lazy.format() : jsonText(arg);
      })
      .join(' ');
  },
  /** Name of the function that called the caller, read from the stack trace; "" if unknown. */
  getCallFuncName(): string {
    const line = new Error().stack?.split('\n')[4] ?? '';
    const from = line.indexOf('.') + 1;
    const to = line.indexOf('(') - 1;
    return from > 0 && to > from ? line.slice(from, to) : '';
  },
};

export class LogOutputConsole {
  /**
   * EVENT has no entry, so event messages are not written, whatever level is set.
   */
  private static readonly outputs: Readonly<Record<number, ConsoleOutput | undefined>> = {
    [LogLevel.DEBUG]: 'log',
    [LogLevel.INFO]: 'log',
    [LogLevel.WARN]: 'warn',
    [LogLevel.ERROR]: 'error',
    [LogLevel.FATAL]: 'error',
  };

  log(level: LogLevel, args: readonly unknown[]): void {
    const output = LogOutputConsole.outputs[level];
    if (output) console[output](Date.now(), LogUtils.formatMsgs(args));
  }
}

/** Logs messages that have at least the set level. */
export class LogManager extends SingletonComponent<LogManager>('LogManager') {
  private level: LogLevel = LogLevel.DEBUG;
  private readonly output = new LogOutputConsole();

  getLogLevel(): LogLevel {
    return this.level;
  }
  /**
   * With WARN (3), for example, INFO (2) is dropped and ERROR (5) is written. MAX_LEVEL silences
   * every logging method except `log`.
   */
  setLogLevel(level: LogLevel): void {
    this.level = level;
  }

  debug(...args: unknown[]): void {
    this.write(LogLevel.DEBUG, args);
  }
  info(...args: unknown[]): void {
    this.write(LogLevel.INFO, args);
  }
  event(...args: unknown[]): void {
    this.write(LogLevel.EVENT, args);
  }
  warning(...args: unknown[]): void {
    this.write(LogLevel.WARN, args);
  }
  error(...args: unknown[]): void {
    this.write(LogLevel.ERROR, args);
  }
  /** Logs a message regardless of the set level. */
  log(level: LogLevel, args: readonly unknown[]): void {
    this.output.log(level, args);
  }

  private write(level: LogLevel, args: readonly unknown[]): void {
    if (this.level <= level) this.log(level, args);
  }
}
nameClass('LogManager', LogManager);

import { timeText } from './text';

const palette = ['#FF0000', '#FF7711', '#fbd239', '#30c14b', '#009bd4', '#0000FF', '#a100d1', '#3e3e3e'];
const colours = new Map<string, string>();
let coloursUsed = 0;

const writer =
  (output: 'info' | 'warn' | 'error' | 'debug' | 'trace', mark: string) =>
  (message: unknown, ...args: unknown[]): void => {
    if (ConsoleEx.isEnable) console[output](`${timeText('.')} [${mark}] ${message}`, ...args);
  };

/** Console output for views and game code. */
export const ConsoleEx = {
  isEnable: true,

  /** Logs a line in its tag's colour. Tags take the palette's colours in turn. */
  colorfulLog(tag: string, ...args: unknown[]): void {
    if (!ConsoleEx.isEnable) return;
    if (!colours.has(tag)) colours.set(tag, palette[coloursUsed++ % palette.length]);
    console.info(`${timeText('.')} %c[${tag}]`, `color: #fff; background: ${colours.get(tag)}`, ...args);
  },
  /** Sets a tag's colour if it has none yet. */
  setTagColor(tag: string, colour: string): void {
    if (!colours.has(tag)) colours.set(tag, colour);
  },
  info: writer('info', 'I'),
  warn: writer('warn', 'W'),
  error: writer('error', 'E'),
  debug: writer('debug', 'D'),
  trace: writer('trace', 'T'),
  log(message: unknown): void {
    if (ConsoleEx.isEnable) console.log(message);
  },
  /** Replaces the placeholders "{0}", "{1}" and so on by the arguments. */
  fmt(pattern: string, ...args: unknown[]): string | undefined {
    if (!ConsoleEx.isEnable) return undefined;
    return pattern && args.length ? pattern.replace(/\{(\d+)\}/g, (_, n) => String(args[n])) : pattern;
  },
};

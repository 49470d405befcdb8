/*
 * Turns each call into a single console line: time, level name, then the arguments as text. The
 * public methods pass a level number to `print`, which drops the call when logging is off or there
 * are no arguments.
 */
import { jsonText, timeText } from './text';

/**
 * Indexed by level, 1 to 3; null fills the unused index 0.
 */
const outputs = [null, ['LOG', 'log'], ['WARN', 'warn'], ['ERROR', 'error']] as const;

/** Logs the framework's messages, each as one string. */
export class Debug {
  static active = true;

  static log(...args: unknown[]): void {
    Debug.print(1, args);
  }
  static warn(...args: unknown[]): void {
    Debug.print(2, args);
  }
  static error(...args: unknown[]): void {
    Debug.print(3, args);
  }
  /**
   * Without arguments, only `console.assert` reports the failure.
   */
  static assert(condition: unknown, ...args: unknown[]): void {
    if (condition || !Debug.active) return;
    Debug.print(3, args);
    console.assert(false, ...args);
  }

  private static print(level: 1 | 2 | 3, args: readonly unknown[]): void {
    if (!Debug.active || !args.length) return;
    const [name, output] = outputs[level];
    console[output](`${timeText(' ')} [${name}] ${args.map(textOf).join(' ')}`);
  }
}

function textOf(value: unknown): string {
  if (value === null || value === undefined) return 'null';
  if (value instanceof Error) {
    const { name, message, stack } = value;
    return `Error => ${name ? `name:${name} ` : ''}${message ? `msg:${message} ` : ''}${stack ? `stack:\n${stack}` : ''}`;
  }
  return typeof value === 'object' ? jsonText(value) : String(value);
}

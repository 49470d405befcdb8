import { clockText } from '../text/duration';

/** The local time as "hh:mm:ss", followed by `separator` and the milliseconds. */
export function timeText(separator: string, date = new Date()): string {
  return clockText(date.getHours(), date.getMinutes(), date.getSeconds()) + separator + date.getMilliseconds();
}

export function jsonText(value: unknown): string {
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    return '[Object: stringify failed]';
  }
}

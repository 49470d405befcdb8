export const MINUTE = 60;
export const HOUR = 3600;
export const DAY = 86400;

export interface Duration {
  days: number;
  /** From 0 to 23. */
  hours: number;
  minutes: number;
  seconds: number;
}

export function splitDuration(seconds: number): Duration {
  return {
    days: Math.floor(seconds / DAY),
    hours: Math.floor(seconds / HOUR) % 24,
    minutes: Math.floor(seconds / MINUTE) % 60,
    seconds: Math.floor(seconds) % 60,
  };
}

/** Pads the number to at least two digits. */
export function twoDigits(n: number): string {
  return String(n).padStart(2, '0');
}

/** Joins numbers as in "mm:ss" or "hh:mm:ss". */
export function clockText(...fields: number[]): string {
  return fields.map(twoDigits).join(':');
}

/** "mm:ss". Minutes may exceed 59. */
export function minutesText(total: number): string {
  return clockText(Math.floor(total / MINUTE), splitDuration(total).seconds);
}

/** "hh:mm:ss". Hours may exceed 23. */
export function hoursText(total: number): string {
  const { minutes, seconds } = splitDuration(total);
  return clockText(Math.floor(total / HOUR), minutes, seconds);
}

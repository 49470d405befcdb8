/** Days begin at the system's local midnight, as they do for the client. Times are Unix seconds. */

export type Period = 'day' | 'week' | 'month' | 'ever';

/** Midnight at the start of the day that contains `time`, or `days` later. */
export function midnight(time: number, days = 0): number {
  const date = new Date(time * 1000);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days).getTime() / 1000;
}

/** The time at which the clock shows "HH:mm:ss" on the day that contains `time`. Daylight saving time is taken into account. */
export function atClockTime(time: number, shown: string): number {
  const [hours, minutes = 0, seconds = 0] = shown.split(':').map(Number);
  return new Date(time * 1000).setHours(hours, minutes, seconds) / 1000;
}

/** Midnight at the end of the day or week that contains `time`. */
export const endOf = (period: 'day' | 'week', time: number): number =>
  midnight(time, period === 'day' ? 1 : 7 - ((new Date(time * 1000).getDay() + 6) % 7));

/** A number that identifies the period and rises by one with each. Weeks start on Monday. */
export function periodNumber(period: Period, time: number): number {
  if (period === 'ever') return 0;
  const date = new Date(time * 1000);
  if (period === 'month') return date.getFullYear() * 12 + date.getMonth();
  const day = Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;
  // 1 January 1970 was a Thursday.
  return period === 'day' ? day : Math.floor((day + 3) / 7);
}

/** Number of days from `since` to `time`, counting the first as 1. */
export const dayCount = (since: number, time: number): number => periodNumber('day', time) - periodNumber('day', since) + 1;

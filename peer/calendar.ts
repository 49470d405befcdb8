/** Days begin at the machine's own midnight, as they do for the client. Times are seconds. */

export type Period = 'day' | 'week' | 'month' | 'ever';

/** The midnight that begins the day of `time`, or the day that lies `days` after it. */
export function midnight(time: number, days = 0): number {
  const date = new Date(time * 1000);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days).getTime() / 1000;
}

/** When the clock shows "HH:mm:ss" on the day of `time`. Not so long after midnight where summer time begins or ends. */
export function onTheClock(time: number, shown: string): number {
  const [hours, minutes = 0, seconds = 0] = shown.split(':').map(Number);
  return new Date(time * 1000).setHours(hours, minutes, seconds) / 1000;
}

/** The midnight that ends the day or the week of `time`. */
export const endOf = (period: 'day' | 'week', time: number): number =>
  midnight(time, period === 'day' ? 1 : 7 - ((new Date(time * 1000).getDay() + 6) % 7));

/** A number that rises by one when the next such period begins. Weeks begin on Monday. */
export function periodNumber(period: Period, time: number): number {
  if (period === 'ever') return 0;
  const date = new Date(time * 1000);
  if (period === 'month') return date.getFullYear() * 12 + date.getMonth();
  const day = Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;
  // Day 0 was a Thursday.
  return period === 'day' ? day : Math.floor((day + 3) / 7);
}

/** Numbers the days from the one of `since`, which is 1. */
export const dayCount = (since: number, time: number): number => periodNumber('day', time) - periodNumber('day', since) + 1;

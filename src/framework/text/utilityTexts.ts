import { translated } from '#engine/text/translation';
/** Functions of `Utility` that format numbers, durations and dates. */

import { GameTime } from '../clock/GameTime';
import { Logger } from '../log/Logger';
import { CommonConst } from './CommonConst';
import { cutDecimals } from './cutDecimals';
import { cutText } from './cutText';
import { clockText, DAY, HOUR, hoursText, MINUTE, minutesText, splitDuration, twoDigits } from './duration';
import { Formatter } from './Formatter';
import { languages } from './languages';

const logger = new Logger('Utility');

export function padLeft(value: unknown, width: number): string {
  return String(value).padStart(width, '0');
}

const UNITS = [
  { below: 4, size: 1, letter: '' },
  { below: 7, size: CommonConst.number_K, letter: 'K' },
  { below: 10, size: CommonConst.number_M, letter: 'M' },
  { below: 13, size: CommonConst.number_B, letter: 'B' },
  { below: Number.POSITIVE_INFINITY, size: CommonConst.number_T, letter: 'T' },
];

/** 1234 → "1.23K". Decimals are truncated, not rounded. */
export function convertNum(n: number, decimals = 2): string {
  const unit = UNITS.find(({ below }) => String(n).length < below)!;
  return cutDecimals(n / unit.size, decimals) + unit.letter;
}

/** "01天01:01:01" */
export function formatTime_day(seconds: number | undefined, missing = 0): string {
  const d = splitDuration(seconds ?? missing);
  return `${twoDigits(d.days)}天${clockText(d.hours, d.minutes, d.seconds)}`;
}

/** "hh:mm:ss". Hours may exceed 23. */
export function formatTime_hour(seconds: number | undefined, missing = 0): string {
  return hoursText(seconds ?? missing);
}

/** "mm:ss". Minutes may exceed 59. */
export function formatTime_minute(seconds: number | undefined, missing = 0): string {
  return minutesText(seconds ?? missing);
}

/** Shows only the units that aren't 0, each with its name. */
export function formatTime_auto(seconds: number): string {
  const d = splitDuration(seconds);
  const parts: [number, string | undefined][] = [
    [d.days, languages.user_title_duration_day],
    [d.hours, languages.user_title_duration_hour],
    [d.minutes, languages.user_title_duration_minute],
    [d.seconds, languages.user_title_duration_second],
  ];
  return parts.map(([n, text]) => (n > 0 ? Formatter.formatText(text!, n) : '')).join('');
}

/** Formats the local time. `time` is a date or Unix milliseconds. */
export function formatTime(time: number | Date, pattern = 'YYYY-MM-DD HH:mm'): string {
  const date = new Date(time);
  const fields: Record<string, number> = {
    YYYY: date.getFullYear(),
    MM: date.getMonth() + 1,
    DD: date.getDate(),
    HH: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  };
  return pattern.replace(/YYYY|MM|DD|HH|mm|ss/g, token => padLeft(fields[token], token.length));
}

/** "5分钟前" */
export function relativeTime(date: number | Date): string {
  const age = Math.floor((GameTime.getGameTimeMS() - Number(date)) / 1000);
  const n = Math.abs(age);
  const text =
    n < MINUTE
      ? `${n}秒`
      : n < HOUR
        ? `${Math.floor(n / MINUTE)}分钟`
        : n < DAY
          ? `${Math.floor(n / HOUR)}小时`
          : `${Math.floor(n / DAY)}天`;
  // The text tables contain only the parts, so they are translated separately.
  return translated(text) + (age < 0 ? languages.mail_behind : '前');
}

/** Time shown above a chat message. Empty if the previous message was at most five minutes earlier, and for messages older than a week. */
export function getTimeDifference(previousMs: number | undefined, ms: number): string {
  if (previousMs && Math.floor((ms - previousMs) / 60000) <= 5) return '';
  const age = GameTime.getGameTimeMS() - ms;
  const minutes = Math.floor(age / 60000);
  if (minutes <= 1440) return formatTime(ms, 'HH:mm');
  return minutes <= 10080 ? `${Math.floor(age / 86400000)}天前` : '';
}

export function ellipsisText(text: string, length: number): string {
  if (typeof text !== 'string' || typeof length !== 'number') {
    logger.warn('ellipsisText: 没有按规定传参');
    return text;
  }
  return length > 0 && text.length > length ? `${cutText(text, length)}...` : text;
}

export function fixNumber(x: number, decimals: number): number {
  return decimals > 0 ? Number(x.toFixed(decimals)) : x;
}

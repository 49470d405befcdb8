import { Logger } from '../log/Logger';
import { CommonConst } from './CommonConst';
import { cutText } from './cutText';
import { clockText, DAY, HOUR, hoursText, MINUTE, minutesText, splitDuration, twoDigits } from './duration';

const logger = new Logger('Formatter');
let now = () => Date.now() / 1000;

/** Fills in text templates, and formats numbers, durations and dates. */
export class Formatter {
  /** Replaces the device's clock by another source of Unix seconds. */
  static initilize(timeSource: () => number): void {
    now = timeSource;
  }

  /**
   * Replaces "{0}", "{1}" and so on by the arguments, one after the other: a later argument also fills placeholders within an earlier one.
   * A missing pattern gives "" instead of an error that would break the view.
   */
  static formatText(pattern: string | undefined, ...args: unknown[]): string {
    if (pattern === undefined) logger.warn('no text to fill with', ...args);
    let text = pattern ?? '';
    for (let i = 0; i < args.length; i++) {
      const arg = String(args[i] ?? '');
      text = text.replaceAll(`{${i}}`, () => arg);
    }
    return text;
  }

  /** 1234567 → "1,234,567". Returns "" if the value is no number. */
  static formatNumberWithSplit(value: number | string = 0): string {
    const n = Number.parseInt(String(value), 10);
    return Number.isNaN(n) ? '' : String(n).replace(/\B(?=(\d{3})+$)/g, ',');
  }

  /** 12345 → "12.35K". Numbers below 10000 stay whole, with thousands separators if `split` is true. */
  static formatBigNumber(value: number | string = 0, decimals = 2, split = true): string {
    const n = Number.parseInt(String(value), 10);
    if (Number.isNaN(n)) return '';
    const unit = BIG_UNITS.find(({ digits }) => String(Math.abs(n)).length >= digits);
    if (!unit) return split ? Formatter.formatNumberWithSplit(n) : String(value);
    const quotient = n / unit.size;
    return (decimals >= 0 ? quotient.toFixed(decimals) : Math.floor(quotient * 100) / 100) + unit.letter;
  }

  /**
   * Formats the local time. The pattern may contain "yyyy", "MM", "dd", "hh", "mm", "ss", "q" (quarter) and "S" (milliseconds), each once.
   */
  static formatDate(date: Date, pattern: string): string {
    const fields: [RegExp, number][] = [
      [/M+/, date.getMonth() + 1],
      [/d+/, date.getDate()],
      [/h+/, date.getHours()],
      [/m+/, date.getMinutes()],
      [/s+/, date.getSeconds()],
      [/q+/, Math.floor(date.getMonth() / 3) + 1],
      [/S/, date.getMilliseconds()],
    ];
    const withYear = pattern.replace(/y+/, run => String(date.getFullYear()).slice(-run.length));
    return fields.reduce((text, [run, value]) => text.replace(run, r => (r.length > 1 ? twoDigits(value) : String(value))), withYear);
  }

  /** "mm:ss", or "hh:mm:ss" from one hour on. */
  static formatTimeStr(seconds: number): string {
    const d = splitDuration(seconds);
    return seconds < HOUR ? clockText(d.minutes, d.seconds) : hoursText(seconds);
  }

  /** "25时1分" */
  static formatTime_min(seconds: number): string {
    return `${Math.floor(seconds / HOUR)}时${splitDuration(seconds).minutes}分`;
  }

  /** "90分1秒" */
  static formatTime_second(seconds: number): string {
    return `${Math.floor(seconds / MINUTE)}分${splitDuration(seconds).seconds}秒`;
  }

  /** "mm:ss". Minutes may exceed 59. */
  static formatTime_second_countdown(seconds: number): string {
    return minutesText(seconds);
  }

  /** "01d:00h", or "hh:mm:ss" below one day. */
  static formatTime_day(seconds: number | undefined, missing = 0): string {
    const total = seconds ?? missing;
    const d = splitDuration(total);
    return total >= DAY ? `${twoDigits(d.days)}d:${twoDigits(d.hours)}h` : clockText(d.hours, d.minutes, d.seconds);
  }

  /** Parses a date and returns Unix seconds. */
  static formatDateToTimeStamp(dateText: string): number {
    return new Date(dateText).getTime() / 1000;
  }

  /** "2024-05-06", from Unix seconds. */
  static formatTimeStampToDate(seconds: number): string {
    return Formatter.formatDate(new Date(seconds * 1000), 'yyyy-MM-dd');
  }

  /** Seconds until the next local midnight. */
  static getTimeToRefresh(): number {
    const date = new Date(now() * 1000);
    return HOUR * (23 - date.getHours()) + MINUTE * (59 - date.getMinutes()) + (59 - date.getSeconds());
  }

  /** Seconds until `endSeconds`. Negative if that has passed. */
  static getCDTime(endSeconds: number): number {
    return Math.ceil(endSeconds - now());
  }

  static shortenText(text: string, length: number, ellipsis = false): string {
    return text.length <= length ? text : cutText(text, length) + (ellipsis ? '...' : '');
  }

  /** Converts any value to text, for logs. */
  static anyToString(value: unknown): string {
    if (typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean') return String(value);
    if (value instanceof Error) return `Error => name:${value.name} msg:${value.message} stack:\n${value.stack}`;
    try {
      return JSON.stringify(value) ?? String(value);
    } catch {
      return '[stringify failed]';
    }
  }
}

const BIG_UNITS = [
  { digits: 13, size: CommonConst.number_T, letter: 'T' },
  { digits: 10, size: CommonConst.number_B, letter: 'B' },
  { digits: 7, size: CommonConst.number_M, letter: 'M' },
  { digits: 5, size: CommonConst.number_K, letter: 'K' },
];

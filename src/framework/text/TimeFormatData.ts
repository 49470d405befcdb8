import { TimeFormatType } from './CommonConst';
import { clockText, DAY, HOUR, MINUTE, splitDuration, twoDigits } from './duration';
import { Formatter } from './Formatter';
import { languages } from './languages';

/** Splits seconds into the numbers of each format. The first number isn't limited: 90 minutes stay 90 in "mm:ss". */
const FIELDS: { readonly [type in TimeFormatType]?: (seconds: number) => number[] } = {
  [TimeFormatType.SS]: s => [s],
  [TimeFormatType.MMSS]: s => [Math.floor(s / MINUTE), s % 60],
  [TimeFormatType.HHMMSS]: s => [Math.floor(s / HOUR), splitDuration(s).minutes, s % 60],
  [TimeFormatType.DDHHMM]: s => allFields(s).slice(0, 3),
  [TimeFormatType.DDHHMMSS]: allFields,
  [TimeFormatType.DD]: s => [Math.floor(s / DAY)],
};

function allFields(total: number): number[] {
  const { days, hours, minutes, seconds } = splitDuration(total);
  return [days, hours, minutes, seconds];
}

/** The remaining time of a countdown, and its text. */
export class TimeFormatData {
  format: TimeFormatType;
  totalSecond = 0;
  /** Seconds on which the text is based. With the format `DD` they change only when the countdown is set or ends. */
  private shown = 0;

  constructor(seconds: number, format: TimeFormatType) {
    this.format = format;
    this.changeTotalSecond(seconds);
  }

  changeTotalSecond(seconds: number): void {
    this.totalSecond = this.shown = Math.max(0, Math.floor(seconds));
  }

  /** Counts down by a second. */
  updateSecond(): void {
    if (this.totalSecond > 0) this.totalSecond--;
    if (this.format !== TimeFormatType.DD || this.totalSecond === 0) this.shown = this.totalSecond;
  }

  onEndTime(): void {
    this.changeTotalSecond(0);
  }

  /**
   * Formats the remaining time. `pattern` receives the numbers; without it they are joined by ":". `compact` shortens the automatic
   * formats.
   */
  getTimeString(pattern?: string, compact = false): string {
    const { format, shown } = this;
    if (format === TimeFormatType.AUTO_THIRD) return automatic(shown, pattern, compact);
    if (format === TimeFormatType.AUTO_D_THIRD) {
      const days = Math.floor(shown / DAY);
      if (days === 0) return automatic(shown, pattern, compact);
      return (pattern ? Formatter.formatText(pattern, days) : twoDigits(days)) + languages.common_day_time_desc;
    }
    const fields = FIELDS[format]?.(shown) ?? [];
    return pattern && fields.length ? Formatter.formatText(pattern, ...fields.map(twoDigits)) : clockText(...fields);
  }
}

function automatic(total: number, pattern: string | undefined, compact: boolean): string {
  const [days, hours, minutes, seconds] = allFields(total).map(twoDigits);
  const withDays = total >= DAY;
  const inner = compact ? languages.common_auto_third : withDays ? languages.common_d_h_m : languages.common_h_m_s;
  const fields = withDays ? [days, hours, minutes] : [hours, minutes, seconds];
  return Formatter.formatText(pattern || languages.common_leave_time!, Formatter.formatText(inner!, ...fields));
}

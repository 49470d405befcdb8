import { Formatter } from './Formatter';

/** A text that is formatted only if it gets logged. */
export class LazyFormatText {
  private readonly pattern: string;
  private readonly args: unknown[];

  constructor(pattern: string, ...args: unknown[]) {
    this.pattern = pattern;
    this.args = args;
  }

  format(): string {
    return Formatter.formatText(this.pattern, ...this.args);
  }
}

/** A list of values that is formatted only if it gets logged. */
export class LazyFormatArray {
  private readonly values: readonly unknown[];
  private readonly separator: string;

  constructor(values: readonly unknown[], separator = ', ') {
    this.values = values;
    this.separator = separator;
  }

  format(): string {
    return this.values.map(Formatter.anyToString).join(this.separator);
  }
}

import { Formatter } from './Formatter';

/** A text that is put together only when a log prints it. */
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

/** A list of values that becomes text only when a log prints it. */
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

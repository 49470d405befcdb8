import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

/** Checks once a second how many monsters are alive. Too many for too long lose the run. */
export class OverLimitWatch {
  isLost = false;
  /** Seconds that are left; undefined while there are few enough. */
  private failedCountDown: number | undefined;
  private lastAlive = 0;

  /** Returns the warning to show for this second, if there is one. */
  look(alive: number, { OverLimitCountMid: middle, OverLimitCountHigh: high, OverLimitTime }: pb.OverLimitInfo): string | undefined {
    const hasRisen = this.lastAlive < middle && alive >= middle;
    this.lastAlive = alive;
    if (alive < high) {
      this.failedCountDown = undefined;
      return hasRisen ? Formatter.formatText(languages.three_kingdoms_warning_middle, middle, high) : undefined;
    }
    if (this.failedCountDown === undefined) {
      this.failedCountDown = OverLimitTime;
      return Formatter.formatText(languages.three_kingdoms_warning_kill, high);
    }
    this.isLost = this.failedCountDown < 0;
    return this.isLost ? undefined : Formatter.formatText(languages.three_kingdoms_warning_fail, high, this.failedCountDown--);
  }
}

import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

/** Checks once a second how many monsters are alive. The run is lost if there are too many for too long. */
export class OverLimitWatch {
  isLost = false;
  /** Seconds until the run is lost; undefined while there aren't too many monsters. */
  private failedCountDown: number | undefined;
  private lastAlive = 0;

  /** Checks the number of living monsters. Returns the warning for this second, if there is one. */
  check(alive: number, { OverLimitCountMid: middle, OverLimitCountHigh: high, OverLimitTime }: pb.OverLimitInfo): string | undefined {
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

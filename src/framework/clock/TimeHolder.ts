import { Singleton } from '../base/Singleton';

/**
 * Clock for the time-outs of requests, in milliseconds. Returns the device's time until the game first comes back from the background, and
 * then counts frame time.
 */
export class TimeHolder extends Singleton<TimeHolder>() {
  /** The counted time; 0 while the device's clock is used. */
  curTimestamp = 0;

  getTime(): number {
    return Math.floor(this.curTimestamp || Date.now());
  }
  getTimeSec(): number {
    return Math.floor(this.getTime() / 1000);
  }
}

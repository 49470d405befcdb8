import { Singleton } from '../base/Singleton';

/**
 * The clock for the time-outs of requests, in milliseconds. It is the device's until the first return from the background, and frame time
 * afterwards.
 */
export class TimeHolder extends Singleton<TimeHolder>() {
  /** The time, or 0 as long as it isn't set. */
  curTimestamp = 0;

  getTime(): number {
    return Math.floor(this.curTimestamp || Date.now());
  }
  getTimeSec(): number {
    return Math.floor(this.getTime() / 1000);
  }
}

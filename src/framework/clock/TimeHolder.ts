import { Singleton } from '../base/Singleton';

/** Milliseconds for the time-outs of requests: the wall clock until the first return from the background, frame time afterwards. */
export class TimeHolder extends Singleton<TimeHolder>() {
  /** 0: not set yet. */
  curTimestamp = 0;

  getTime(): number {
    return Math.floor(this.curTimestamp || Date.now());
  }
  getTimeSec(): number {
    return Math.floor(this.getTime() / 1000);
  }
}

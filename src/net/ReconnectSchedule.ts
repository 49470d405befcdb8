/** Seconds before each attempt, in addition to `PAUSE_MS`. */
const WAITS = [0, 0, 0, 0.5, 0.5, 1, 5, 5, 5, 10, 10, 60];
const PAUSE_MS = 50;

/** The transport's automatic reconnects: twelve attempts after the last open connection, with growing pauses. */
export class ReconnectSchedule {
  _isAutoTryReconnect = true;
  /** Attempts since the connection was last open. */
  _reconTimes = 0;
  /** True once all attempts have failed. No socket is opened any more. */
  not_retry = false;
  onRetryLimitHandler: (() => void) | null = null;
  /** True during the pause before an attempt. */
  private _retrying = false;
  private readonly reconnect: () => void;

  constructor(reconnect: () => void) {
    this.reconnect = reconnect;
  }

  /** Schedules the next attempt after a failure. Failures during the pause are ignored. */
  step(): void {
    if (!this._isAutoTryReconnect || this._retrying || this.not_retry) return;
    if (this._reconTimes >= WAITS.length) {
      this.not_retry = true;
      this.onRetryLimitHandler?.();
      return;
    }
    this._retrying = true;
    const wait = PAUSE_MS + WAITS[this._reconTimes++] * 1000;
    setTimeout(() => {
      this._retrying = false;
      this.reconnect();
    }, wait);
  }
}

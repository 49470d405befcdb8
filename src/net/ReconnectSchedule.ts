/** Seconds that the attempts wait, on top of the pause that all of them make. */
const WAITS = [0, 0, 0, 0.5, 0.5, 1, 5, 5, 5, 10, 10, 60];
const PAUSE_MS = 50;

/** The transport's own attempts to connect again: twelve since the last open connection, ever further apart. */
export class ReconnectSchedule {
  _isAutoTryReconnect = true;
  _reconTimes = 0;
  /** True once all attempts have failed: nothing connects any more. */
  not_retry = false;
  onRetryLimitHandler: (() => void) | null = null;
  private _retrying = false;
  private readonly reconnect: () => void;

  constructor(reconnect: () => void) {
    this.reconnect = reconnect;
  }

  /** Called for every failure; those during a wait are part of the one that began it. */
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

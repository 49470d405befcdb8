interface Entry {
  callback: (dt: number) => void;
  interval: number;
  runsLeft: number;
  timeLeft: number;
  elapsed: number;
}

/** The timed calls of one component, on engine time. */
export class Schedules {
  private entries: Entry[] = [];

  /** Adds a timed call. The same callback again only changes its times. */
  add(callback: (dt: number) => void, interval: number, repeat: number, delay: number): void {
    const timeLeft = delay > 0 ? delay : interval;
    const known = this.entries.find(e => e.callback === callback);
    if (known) Object.assign(known, { interval, runsLeft: repeat + 1 });
    else this.entries = [...this.entries, { callback, interval, runsLeft: repeat + 1, timeLeft, elapsed: 0 }];
  }
  remove(callback: (dt: number) => void): void {
    for (const e of this.entries) if (e.callback === callback) e.runsLeft = 0;
    this.entries = this.entries.filter(e => e.callback !== callback);
  }
  clear(): void {
    for (const e of this.entries) e.runsLeft = 0;
    this.entries = [];
  }
  advance(dt: number): void {
    const entries = this.entries;
    for (let i = 0; i < entries.length; i++) {
      const e = entries[i];
      e.timeLeft -= dt;
      e.elapsed += dt;
      // A slow frame catches up. With an interval of 0 the call comes once a frame.
      while (e.runsLeft > 0 && e.timeLeft <= 1e-9) {
        const elapsed = e.elapsed;
        e.runsLeft--;
        e.elapsed = 0;
        e.timeLeft = e.interval > 0 ? e.timeLeft + e.interval : 0;
        if (e.runsLeft <= 0) this.remove(e.callback);
        e.callback(elapsed);
        if (e.interval <= 0) break;
      }
    }
  }
}

interface Entry {
  callback: (dt: number) => void;
  interval: number;
  left: number;
  wait: number;
  since: number;
}

/** The timed calls of one component, on engine time. */
export class Schedules {
  private entries: Entry[] = [];

  /** Adds a timed call. The same callback again only changes its times. */
  add(callback: (dt: number) => void, interval: number, repeat: number, delay: number): void {
    const wait = delay > 0 ? delay : interval;
    const known = this.entries.find(e => e.callback === callback);
    if (known) Object.assign(known, { interval, left: repeat + 1 });
    else this.entries = [...this.entries, { callback, interval, left: repeat + 1, wait, since: 0 }];
  }
  remove(callback: (dt: number) => void): void {
    for (const e of this.entries) if (e.callback === callback) e.left = 0;
    this.entries = this.entries.filter(e => e.callback !== callback);
  }
  clear(): void {
    for (const e of this.entries) e.left = 0;
    this.entries = [];
  }
  advance(dt: number): void {
    const entries = this.entries;
    for (let i = 0; i < entries.length; i++) {
      const e = entries[i];
      e.wait -= dt;
      e.since += dt;
      // A slow frame catches up. With an interval of 0 the call comes once a frame.
      while (e.left > 0 && e.wait <= 1e-9) {
        const since = e.since;
        e.left--;
        e.since = 0;
        e.wait = e.interval > 0 ? e.wait + e.interval : 0;
        if (e.left <= 0) this.remove(e.callback);
        e.callback(since);
        if (e.interval <= 0) break;
      }
    }
  }
}

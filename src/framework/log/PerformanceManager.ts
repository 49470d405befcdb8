interface Statistics {
  total: number;
  count: number;
  max: number;
  min: number;
  under1: number;
  over16: number;
}

const mode = { off: 0, average: 1, log: 2 } as const;

/** Measures the time that named parts of the code take, for developers. */
export class PerformanceManager {
  private mode: number = mode.off;
  private readonly starts = new Map<string, number>();
  private readonly sums = new Map<string, number>();
  private readonly statistics = new Map<string, Statistics>();

  /** Whether every measurement is logged at once. */
  get openLog(): boolean {
    return this.mode === mode.log;
  }
  /** Whether measurements are collected for averages. */
  get openAvg(): boolean {
    return this.mode === mode.average;
  }
  /** Switches to logging every measurement at once. */
  setPerformanceLogOpen(on: boolean): void {
    this.mode = on ? mode.log : mode.off;
  }
  /** Switches to collecting measurements. Switching this off logs the averages. */
  setPerformanceAvgOpen(on: boolean): void {
    if (!on) this.printAllAvgTimeAndClear();
    this.mode = on ? mode.average : mode.off;
  }

  /** Starts a measurement. */
  recordTime(label: string): void {
    if (this.mode) this.starts.set(label, performance.now());
  }
  /** Ends a measurement. Logs the time, or adds it to the averages. */
  printTime(label: string): void {
    if (this.mode) this.record(label, this.since(label));
  }

  /** Begins a sum of several measurements, each from `recordTime` to `accTime`. */
  resetAccTime(label: string): void {
    if (this.mode) this.sums.set(label, 0);
  }
  /** Adds the time since `recordTime` to the sum. */
  accTime(label: string): void {
    if (this.mode) this.sums.set(label, (this.sums.get(label) ?? 0) + this.since(label));
  }
  /** Ends the sum. Logs it, or adds it to the averages. */
  printAccTime(label: string): void {
    if (this.mode) this.record(label, this.sums.get(label) ?? 0);
  }

  printAllAvgTimeAndClear(): void {
    let text = '';
    for (const [label, s] of this.statistics) {
      text += `[${label}] 平均开销: ${(s.total / s.count).toFixed(2)} ms, 最大开销: ${s.max.toFixed(2)} ms, `;
      text += `最小开销: ${s.min.toFixed(2)} ms, 次数: ${s.count}, 小于1ms次数:${s.under1}, 大于16ms次数:${s.over16}\n`;
    }
    console.info(text);
    this.statistics.clear();
  }

  /** Milliseconds since `recordTime`; 0 if that wasn't called while measuring was on. */
  private since(label: string): number {
    const now = performance.now();
    return now - (this.starts.get(label) ?? now);
  }

  private record(label: string, ms: number): void {
    if (this.mode === mode.log) {
      console.info(label, ms.toFixed(2));
      return;
    }
    const s = this.statistics.get(label) ?? { total: 0, count: 0, max: ms, min: ms, under1: 0, over16: 0 };
    s.total += ms;
    s.count++;
    s.max = Math.max(s.max, ms);
    s.min = Math.min(s.min, ms);
    if (ms > 16) s.over16++;
    else if (ms < 1) s.under1++;
    this.statistics.set(label, s);
  }
}

export const performanceManager = new PerformanceManager();

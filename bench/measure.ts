/** One result of `npm run bench`, mostly a ratio between two implementations that run side by side. */
export interface Measure {
  name: string;
  goal: number;
  better: 'lower' | 'higher';
  run(): Promise<number> | number;
}

/**
 * The time of `ours` as a multiple of `theirs`. They run in turn, so that a busy machine slows both alike. Each round gives one ratio; the
 * median is returned.
 */
export function timeRatio(ours: () => void, theirs: () => void, { rounds = 41, milliseconds = 8 } = {}): number {
  const times = Math.max(1, Math.round(milliseconds / timeOf(theirs, 20)));
  timeOf(ours, times);
  const ratios: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const first = round % 2 === 0;
    const before = first ? timeOf(ours, times) : 0;
    const other = timeOf(theirs, times);
    ratios.push((first ? before : timeOf(ours, times)) / other);
  }
  return median(ratios);
}

/** Bytes allocated by one run of `work`, after warming up. */
export function bytesOf(work: () => void, times: number, heapUsed = () => process.memoryUsage().heapUsed): number {
  const grown = (): number => {
    const before = heapUsed();
    for (let i = 0; i < times; i++) work();
    // A garbage collection in between makes the difference negative. The absolute value keeps it from looking like no allocation.
    return Math.abs(heapUsed() - before) / times;
  };
  // Warms up. In the first rounds the compiler allocates, too, and on a busy machine it does so later.
  for (let i = 0; i < 10; i++) grown();
  return median(Array.from({ length: 15 }, grown));
}

export function median(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[sorted.length >> 1]!;
}

/** The milliseconds that one run takes on average. */
function timeOf(work: () => void, times: number): number {
  const start = performance.now();
  for (let i = 0; i < times; i++) work();
  return (performance.now() - start) / times;
}

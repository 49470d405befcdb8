/** One figure of `npm run bench`: a ratio between two ways of doing the same, taken side by side. */
export interface Measure {
  name: string;
  goal: number;
  better: 'lower' | 'higher';
  run(): Promise<number> | number;
}

/**
 * How long `ours` takes in units of `theirs`. Both run in turn, so that a busy machine slows both alike, and each
 * round's pair gives one ratio; the median of these is the result.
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

/** The bytes that one run of `work` allocates, once it is warm. */
export function bytesOf(work: () => void, times: number, heapUsed = () => process.memoryUsage().heapUsed): number {
  const grown = (): number => {
    const before = heapUsed();
    for (let i = 0; i < times; i++) work();
    // A collection in between would hide what was allocated.
    return Math.abs(heapUsed() - before) / times;
  };
  // The compiler's own work lands on the heap too, in the first rounds and the later the busier the machine is.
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

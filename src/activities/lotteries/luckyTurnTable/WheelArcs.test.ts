/*
 * Checks the mapping between angles and slots in both directions: keyAt around the borders and
 * after full turns, and stopsFor with a fixed chance in place of random numbers.
 */
import { expect, it } from 'vitest';
import { WheelArcs } from './WheelArcs';

// With big prize 2 in stock, its arc runs from 86 up to but not including 94, so 86 gives key 8
// and 94 gives normal slot 2.
it.each([
  [[], -400, 5],
  [[0], 328, 6],
  [[], 328, 5],
  [[], 330, 0],
  [[2], 86, 8],
  [[2], 94, 2],
  [[], 86, 1],
  [[], -1080 + 149, 2],
])('with the big slots %j, %d degrees is on slot %d', (bigs, angle, key) => {
  expect(new WheelArcs(bigs).keyAt(angle)).toBe(key);
});

it.each([
  ['three share a slot', [], [1, 1, 1], 0, [36, 56, 76], [3, 4, 5]],
  ['three share a slot', [], [1, 1, 1], 0.999, [43, 63, 83], [3, 4, 5]],
  ['one just misses the big prize before it', [1], [1], 0.5, [41], [3]],
  ['one just misses the big prize behind it', [2], [1], 0, [81], [3]],
  ['one keeps away from the big prize', [1], [1], 0.6, [64], [3]],
  ['one hits a big prize', [2], [0, 8], 0.999, [11, 90], [3, 4.5]],
])('%s', (_, bigs, keys, chance, angles, durations) => {
  const stops = new WheelArcs(bigs).stopsFor(keys, () => chance);
  expect([stops.map(stop => stop.angle), stops.map(stop => stop.duration)]).toEqual([angles, durations]);
});

// Goes through all 64 sets of the six big positions. The chances 0 and 0.59 lie below the
// near-miss limit of 0.6, and 0.999 lies above it.
it('stops every arrow on the slot that it hit, whichever big prizes are left', () => {
  for (let set = 0; set < 64; set++) {
    const bigs = [0, 1, 2, 3, 4, 5].filter(position => set & (1 << position));
    const arcs = new WheelArcs(bigs);
    for (const key of [0, 1, 2, 3, 4, 5, ...bigs.map(position => position + 6)])
      for (const keys of [[key], [key, key], [key, key, key]])
        for (const chance of [0, 0.59, 0.999])
          expect(arcs.stopsFor(keys, () => chance).map(({ angle }) => arcs.keyAt(angle))).toEqual(keys);
  }
});

/*
 * Takes and gives back pseudo-random rectangles on a sheet of 512 pixels, and compares each new
 * one with those still held.
 */
import { expect, test } from 'vitest';
import { type Place, Shelves } from './shelves';

/**
 * Rectangles that only share an edge don't overlap, hence the strict comparisons.
 */
const overlap = (a: Place, b: Place): boolean => a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

test('rectangles never overlap, and released room is used again', () => {
  const shelves = new Shelves(512);
  const taken: Place[] = [];
  let seed = 3;
  const random = (most: number): number => {
    seed = (seed * 16807) % 2147483647;
    return seed % most;
  };
  let refused = 0;
  for (let i = 0; i < 3000; i++) {
    if (taken.length > 60 || refused > 5) {
      refused = 0;
      for (let k = 0; k < 20 && taken.length; k++) shelves.give(taken.splice(random(taken.length), 1)[0]);
    }
    const place = shelves.take(5 + random(90), 5 + random(90));
    if (!place) {
      refused++;
      continue;
    }
    expect(place.x + place.width <= 512 && place.y + place.height <= 512).toBe(true);
    expect(taken.filter(t => overlap(t, place))).toEqual([]);
    taken.push(place);
  }
  for (const place of taken) shelves.give(place);
  // This fits only if the emptied shelves have joined into a single one of height 512 again.
  expect(shelves.take(512, 512)).toMatchObject({ x: 0, y: 0 });
});

/*
 * Checks how many plain and mighty numbers find a place when they keep arriving over one spot.
 */
import { expect, it } from 'vitest';
import { findPlace, type Placed, registerNumber, type Weight } from './numberPlaces';

/** Shows a number over a figure at `x`. Returns false if no place is free. */
function show(weight: Weight, room: 'tall' | 'broad', x: number): boolean {
  // With ten seconds left to read, no label is old enough for a plain one to replace it.
  const label: Placed = { x, y: 0, half: 20, height: 24, readUntil: Date.now() + 10_000, hideAtOnce: () => (label.readUntil = 0) };
  if (!findPlace(label, room, weight)) return false;
  registerNumber(label);
  return true;
}

// Both cases share the module's list of numbers, but 5000 pixels is far beyond `REACH`, so they
// don't affect each other.
it.each([
  ['tall', 0],
  ['broad', 5000],
] as const)('when all strike at a boss (%s), a few blows are read at a time, and none that counts is left out', (room, x) => {
  const blows = Array.from({ length: 12 }, () => show('plain', room, x));
  expect(blows.filter(Boolean)).toHaveLength(5);
  expect(Array.from({ length: 8 }, () => show('mighty', room, x))).not.toContain(false);
  expect(show('plain', room, x)).toBe(false);
});

/*
 * Holds the itinerary to two rules over the stops of all its legs: each listed view has a stop,
 * and a view that some tap leads to isn't also opened directly, which a stop's reason marks.
 */
import { expect, it } from 'vitest';
import { VIEW_FORM_NAMES } from '#ui/lists/ViewForms';
import { itinerary } from './itinerary';
import { everyStop } from './stops';

const stops = everyStop(Object.values(itinerary).flat());

it('has a stop for every view: add it to a leg by at(), or by direct() with the reason why no tap leads there', () => {
  const visited = new Set(stops.map(({ form }) => form));
  expect(VIEW_FORM_NAMES.filter(form => !visited.has(form))).toEqual([]);
});

it('opens no view directly that a tap leads to', () => {
  const tapped = new Set(stops.filter(({ reason }) => !reason).map(({ form }) => form));
  expect(stops.filter(({ form, reason }) => reason && tapped.has(form))).toEqual([]);
});

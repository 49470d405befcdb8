import { expect, it } from 'vitest';
import { EventEnum, PNEventType } from './EventEnum';

/** Two that share one are heard by each other's listeners: this happens when two changes take the next free number. */
it('each event has a number of its own', () => {
  const numbers = [...Object.values(PNEventType), ...Object.values(EventEnum)];
  expect(numbers.filter((number, i) => numbers.indexOf(number) < i)).toEqual([]);
});

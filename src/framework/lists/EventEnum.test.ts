import { expect, it } from 'vitest';
import { EventEnum, PNEventType } from './EventEnum';

/** Events that share a number are heard by each other's listeners. It happens when two changes take the next free number. */
it('each event has a number of its own', () => {
  const numbers = [...Object.values(PNEventType), ...Object.values(EventEnum)];
  expect(numbers.filter((number, i) => numbers.indexOf(number) < i)).toEqual([]);
});

import { expect, it } from 'vitest';
import { EventEnum, PNEventType } from './EventEnum';

/** If two events share a number, they trigger each other's listeners. This happens when two branches take the next free number. */
it('each event has a number of its own', () => {
  const numbers = [...Object.values(PNEventType), ...Object.values(EventEnum)];
  expect(numbers.filter((number, i) => numbers.indexOf(number) < i)).toEqual([]);
});

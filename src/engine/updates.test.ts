/*
 * Applies random removals and additions to an `UpdateList` and a plain `Set`, and compares visits
 * and sizes.
 */
import fc from 'fast-check';
import { expect, it } from 'vitest';
import { UpdateList } from './updates';

it('visits what is in it, in order of adding, whatever came and went on the way', () => {
  const item = fc.nat(40);
  const change = fc.record({ at: item, add: fc.array(item), remove: fc.array(item) });
  fc.assert(
    fc.property(fc.array(change, { minLength: 3, maxLength: 60 }), changes => {
      const list = new UpdateList<number>();
      const expected = new Set<number>();
      for (const { at, add, remove } of changes) {
        const before = [...expected];
        const seen: number[] = [];
        const wanted: number[] = [];
        const step = (): void => {
          for (const n of remove) if (expected.delete(n)) list.delete(n);
          for (const n of add) if (expected.add(n)) list.add(n);
        };
        list.forEach(n => {
          seen.push(n);
          if (seen.length === at + 1) step();
        }, null);
        const gone = new Set(remove);
        // New numbers wait for the next visit, and a removed one not yet reached is skipped even
        // if added back: with 5, 7, 9 in the list, `at` 0 and 7 removed and added again, the visit
        // sees 5, 9.
        before.forEach((n, i) => {
          if (before.length <= at || i <= at || !gone.has(n)) wanted.push(n);
        });
        expect(seen).toEqual(wanted);
        // The visit was too short to reach the step, so it runs now.
        if (before.length <= at) step();
        expect(list.size).toBe(expected.size);
      }
    }),
  );
});

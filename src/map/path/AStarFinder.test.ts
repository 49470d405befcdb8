/*
 * Checks the finder against `plainSearch` on random maps, on small maps whose cells can be worked
 * out by hand, and by counting how often it reads the map.
 */
import fc from 'fast-check';
import { expect, it } from 'vitest';
import { AStarFinder, type Path } from './AStarFinder';
import { plainSearch } from './plainSearch.testing';

/**
 * The slice ends at the stored count because a pooled path may keep cells of a longer, earlier one
 * behind it.
 */
const cellsOf = (path: Path | null): string[] | null => path?.slice(1, path[0][0] + 1).map(cell => cell.join()) ?? null;
const everywhere = (): boolean => true;

it('finds the very cells of the plain rule, search after search on one finder', () => {
  // The window reaches 25 cells from its centre, so 26 also yields ends just outside it.
  const cell = fc.tuple(fc.integer({ min: -26, max: 26 }), fc.integer({ min: -26, max: 26 }));
  const walls = fc.array(fc.tuple(cell, fc.nat(14), fc.nat(5), fc.boolean()), { maxLength: 45, size: 'max' });
  const searches = fc.array(fc.tuple(cell, cell, fc.boolean()), { minLength: 8 });
  fc.assert(
    fc.property(walls, searches, (boxes, ends) => {
      const blocked = new Set<number>();
      // Each box covers `long + 1` by `short + 1` cells, and `upright` swaps its sides. The keys
      // can't collide, as y stays between -26 and 40.
      for (const [[left, top], long, short, upright] of boxes)
        for (let a = 0; a <= long; a++)
          for (let b = 0; b <= short; b++) blocked.add((left + (upright ? b : a)) * 1000 + top + (upright ? a : b));
      const isWalkable = (x: number, y: number): boolean => !blocked.has(x * 1000 + y);
      // One finder serves all searches on a map, so data left by one search would show up in the
      // next.
      const finder = new AStarFinder(isWalkable);
      for (const [from, to, large] of ends) {
        const path = finder.findPath(0, 0, ...from, ...to, large);
        expect(cellsOf(path)).toEqual(plainSearch(isWalkable, from, to, large)?.map(at => at.join()) ?? null);
        AStarFinder.freePath(path);
      }
    }),
    { numRuns: 150, seed: 1 },
  );
});

it.each<[string, (x: number, y: number) => boolean, [number, number], boolean, string[] | null]>([
  ['goes diagonally, the goal first', everywhere, [103, 103], false, ['103,103', '102,102', '101,101', '100,100']],
  ['knows nothing beyond its window', everywhere, [130, 100], false, null],
  ['ends beside a blocked goal', x => x !== 103, [103, 100], false, ['103,100', '102,100', '101,100', '100,100']],
  ["doesn't start deep in a wall", x => x > 102, [105, 100], false, null],
  [
    'leads a large unit through a narrow corridor as a small one',
    (_, y) => y === 100,
    [103, 100],
    true,
    ['103,100', '102,100', '101,100', '100,100'],
  ],
])('%s', (_, isWalkable, goal, large, cells) => {
  // Window centre and start are both (100, 100), so x = 130 lies 30 cells away, beyond the reach
  // of 25.
  expect(cellsOf(new AStarFinder(isWalkable).findPath(100, 100, 100, 100, ...goal, large))).toEqual(cells);
});

it('looks at the map again only when the team has gone more than three cells', () => {
  let looks = 0;
  const finder = new AStarFinder(() => ++looks > 0);
  // A full look at the window reads 51 × 51 cells. Moving the centre from 100 to 103 reads
  // nothing, and 104 reads it all a second time.
  const windows = [100, 103, 104].map(x => finder.findPath(x, 100, 100, 100, 101, 100) && looks / 51 ** 2);
  expect(windows).toEqual([1, 1, 2]);
});

/*
 * Tests how a ladder derives its states, scroll position and sums from progress and claims, and
 * how `KeyedRows` shares and repeats fetches. The ladder cases write each track as one mark per
 * level, so a whole ladder fits in a short string.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { KeyedRows } from './KeyedRows';
import { Ladder, Rung } from './Ladder';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
/**
 * The initial state has no mark, so a level that was never evaluated would make the string
 * shorter.
 */
const marks = new Map<number, string>([
  [AVAILABLE_TYPE_UNABLE, '-'],
  [AVAILABLE_TYPE_ABLE, '!'],
  [AVAILABLE_TYPE_COMPLETE, 'x'],
]);

/** Four levels at steps of ten points. Their rewards are 1, 10, 100 and 1000 items, so each digit of a sum stands for one level. */
const rungs = (): Rung[] =>
  [1, 2, 3, 4].map(level => {
    // Item 1 is the free reward and item 2 the paid one.
    const loot = (PropID: number) => [new pb.Loot({ PropID, Value: 10 ** (level - 1) })];
    return new Rung(level, loot(1), loot(2), level * 10);
  });

// In the fourth case 20 points reach level 2 and one bought level adds level 3. The paid sum is 1
// + 10 + 100 = 111, and the free one is 10 + 100 = 110, as level 1 is claimed. The paid sum stands
// first because level 1 adds only item 2. In the fifth case the purchase is already made, so
// `atOnce` stays empty.
it.each([
  [{}, 0, 0, '---- ----', -1, []],
  [{}, 39, 0, '!!!- ----', 0, [111, 111]],
  [{ claimedFreeLevel: 2 }, 20, 0, 'xx-- ----', 1, [11]],
  [{ claimedFreeLevel: 1 }, 20, 1, 'x!-- ----', 1, [111, 110]],
  [{ claimedFreeLevel: 3, claimedPayLevel: 1, isPay: true }, 30, 0, 'xxx- x!!-', 1, []],
  [{ claimedFreeLevel: 2 }, 10, 0, 'xx-- ----', 0, [1]],
])('%o at %i points, with %i levels to buy', (state, progress, bought, states, scrollIndex, atOnce) => {
  const ladder = new Ladder();
  // `keep` resets the purchase and the claims for a new key, so the case's state must be assigned
  // afterwards.
  ladder.keep([1], rungs);
  Object.assign(ladder, state).evaluate(progress, bought);
  const track = (key: 'freeState' | 'payState'): string => ladder.rungs.map(rung => marks.get(rung[key])).join('');
  expect([`${track('freeState')} ${track('payState')}`, ladder.scrollIndex, [...ladder.atOnce.values()]]).toEqual([
    states,
    scrollIndex,
    atOnce,
  ]);
});

// With two free levels claimed, the unclaimed free total is 100 + 1000 = 1100. No paid level is
// claimed, so item 2 comes to 1111 both times.
it.each([
  ['all', 1111],
  ['unclaimed', 1100],
] as const)('a total of %s rewards', (holds, free) => {
  const ladder = new Ladder(holds);
  ladder.keep([1], rungs);
  ladder.claimedFreeLevel = 2;
  ladder.evaluate(20);
  // The second call shows that the sums are rebuilt and not added to the earlier ones.
  ladder.evaluate(20);
  expect(Object.fromEntries(ladder.total)).toEqual({ 1: free, 2: 1111 });
});

it('rows share a fetch, and a failed one is wanted again', async () => {
  const list = new KeyedRows<number>();
  list.keep([1], () => [7]);
  let loads = 0;
  // Fails on the first call and succeeds from the second on.
  const load = async (): Promise<boolean> => ++loads > 1;
  // If each call ran `load` itself, the second result would be true.
  expect(await Promise.all([list.fetch(load), list.fetch(load)])).toEqual([false, false]);
  // A failed fetch leaves the existing rows in place.
  expect([list.needsFetch, list.rows]).toEqual([true, [7]]);
  await list.fetch(load);
  expect(list.needsFetch).toBe(false);
});

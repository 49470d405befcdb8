/*
 * Checks that records keep their identity through updates, that loads are shared and repeated when
 * outdated, and which records count as unannounced. The requests are answered by hand, so a change
 * can be placed between a request and its reply.
 */
import { expect, it } from 'vitest';
import { RecordsById } from './RecordsById';

interface Item {
  id: number;
  name: string;
}
const makeRecords = () =>
  new RecordsById<Item, Item>({ idOf: ({ id }) => id, make: info => ({ ...info }), refill: (held, info) => Object.assign(held, info) });
const item = (id: number, name = ''): Item => ({ id, name });

it('refills held records, and never makes a vanished one into another', () => {
  const records = makeRecords();
  const kept = records.take(item(1, 'old'));
  const gone = records.take(item(2, 'gone'));
  records.replaceAll([item(3), item(1, 'new')]);
  expect([...records.all.keys()]).toEqual([3, 1]);
  expect(records.all.get(1)).toBe(kept);
  expect([kept, gone]).toEqual([item(1, 'new'), item(2, 'gone')]);
});

it('shares one load, and asks again for a list that a change has overtaken', async () => {
  const records = makeRecords();
  const replies: ((list: Item[] | undefined) => void)[] = [];
  const fetch = () => new Promise<Item[] | undefined>(resolve => replies.push(resolve));
  const loads = [records.load(fetch), records.load(fetch)];
  // Raises the revision although no record 2 is held yet. The first reply still lists 2 and is
  // therefore dropped.
  records.delete(2);
  replies[0]([item(1), item(2)]);
  // The second request is sent only after the first reply has been processed asynchronously.
  await expect.poll(() => replies.length).toBe(2);
  replies[1]([item(1)]);
  expect([await Promise.all(loads), [...records.all.keys()]]).toEqual([[true, true], [1]]);

  const failing = records.load(fetch);
  replies[2](undefined);
  expect([await failing, records.all.size]).toEqual([false, 1]);
});

it('gives once what only whole lists have brought, whoever has loaded them, and nothing that was told', () => {
  const records = makeRecords();
  // The first list only sets the baseline; the second makes 2, 3 and 4 unannounced, and the third
  // adds none. Taking 3 and deleting 4 leaves 2.
  for (const ids of [[1], [1, 2, 3, 4], [1, 2, 3, 4]]) records.replaceAll(ids.map(id => item(id)));
  records.take(item(3));
  records.delete(4);
  expect([records.takeUnannounced(), records.takeUnannounced()]).toEqual([[item(2)], []]);
  expect([2, 3].map(id => records.wasFound(id))).toEqual([true, false]);
});

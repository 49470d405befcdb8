/*
 * Compares decoding in parts with decoding in one go, and checks that damaged bytes reject.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { decodeInParts } from './decodeInParts';

const rows = Array.from({ length: 5000 }, (_, i) => ({ PropID: i, NameKey: `道具${i}`, NameParams: i % 3 ? [] : ['a', 'b'] }));
const bytes = pb.PropList.encode({ Ary: rows }).finish();

it('pauses, and gives the same table as decoding in one go', async () => {
  let pauses = 0;
  const table = await decodeInParts(pb.PropList, bytes, () => {
    pauses++;
    return undefined;
  });
  // Four pauses mean five parts, so the table must stay longer than 64 KiB.
  expect(pauses).toBeGreaterThan(3);
  expect(table).toEqual(pb.PropList.decode(bytes));
});

// `partEnd` doesn't throw but clamps to the array, so the decoder has to fail. The last case ends
// in the varint 4294967295 with nothing after it.
it.each([
  ['cut off', bytes.subarray(0, bytes.length - 1)],
  ['overwritten', bytes.slice().fill(0, 40_000, 50_000)],
  ['longer than its bytes', Uint8Array.of(...bytes.subarray(0, 30), 0x0a, 0xff, 0xff, 0xff, 0xff, 0x0f)],
])('fails on a table that is %s', async (_, damaged) => {
  await expect(decodeInParts(pb.PropList, damaged, () => undefined)).rejects.toThrow();
});

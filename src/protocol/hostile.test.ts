/*
 * Feeds the decoder damaged, deeply nested and finely chopped bytes, and checks that it returns a
 * message or throws a `ProtocolError`, within reasonable time. One valid login reply is the raw
 * material for the damaged messages, and a seeded generator makes each run the same. Small
 * namespaces built on the spot supply the shapes that the other cases need.
 */
import { expect, test } from 'vitest';
import { type MessageClass, ProtocolError } from './message';
import { Namespace } from './namespace';
import { gameProtocol, pb } from './pb';

/** Random numbers from a seed, so that a failure can be repeated. */
function random(seed: number): (below: number) => number {
  return below => {
    // `>>> 0` keeps the state within 32 unsigned bits, so the quotient below is less than 1 and
    // the result less than `below`.
    seed = (Math.imul(seed, 1664525) + 1013904223) >>> 0;
    return Math.floor((seed / 2 ** 32) * below);
  };
}

const login = pb.GameLoginRsp.encode({
  Head: { Code: 0, Msg: 'ok' },
  SessionID: 'abc',
  UserGameInfo: {
    UserPropInfo: { PropInfos: [{ PropID: 88, Count: 2 ** 40 }] },
    TeamInfo: { StartHeroInfos: [{ BriefHeroInfo: { UnitID: 81001, BuffIDs: [1, 2, 300] }, AttrInfos: [{ AttrType: 3, Value: -5 }] }] },
  },
  TagList: [{ BytesName: '表', TargetName: 'b' }],
}).finish();

test('100,000 cut, changed and invented messages give messages or protocol errors, nothing else', () => {
  const next = random(20260101);
  const types = gameProtocol.messageNames.map(name => gameProtocol.type(name).Class);
  const outcomes = { read: 0, refused: 0 };
  for (let i = 0; i < 100_000; i++) {
    const bytes =
      i % 3 === 0 ? new Uint8Array(next(40)).map(() => next(256)) : login.slice(0, i % 3 === 1 ? next(login.length + 1) : undefined);
    // The limit is drawn anew on each pass, so one to four bytes change. `slice` made a copy, so
    // `login` stays intact.
    if (i % 3 === 2) for (let change = 0; change <= next(4); change++) bytes[next(bytes.length)] = next(256);
    const type = i % 2 === 0 ? pb.GameLoginRsp : types[next(types.length)]!;
    try {
      type.decode(bytes);
      outcomes.read++;
    } catch (error) {
      if (!(error instanceof ProtocolError)) throw error;
      outcomes.refused++;
    }
  }
  expect(outcomes.read).toBeGreaterThan(10_000);
  expect(outcomes.refused).toBeGreaterThan(10_000);
});

test('messages and unknown groups in one another are refused beyond a depth, however long they are', () => {
  const Nested = new Namespace(['Nested Inner:Nested']).members['Nested'] as typeof pb.HeartBeatReq;
  let record = {};
  for (let i = 0; i < 60; i++) record = { Inner: record };
  expect(() => Nested.decode(Nested.encode(record).finish())).not.toThrow();
  // Continues from the 60 levels above, making 260.
  for (let i = 0; i < 200; i++) record = { Inner: record };
  expect(() => Nested.decode(Nested.encode(record).finish())).toThrow('too deep');
  // 0x13 is (2 << 3) | 3, the start of a group with number 2, which `Nested` doesn't know. Every
  // byte opens one more level.
  expect(() => Nested.decode(new Uint8Array(1_000_000).fill(0x13))).toThrow('too deep');
});

test.each([
  ['ends within a text', [0x12, 5, 65], 'truncated'],
  ['has a text longer than itself', [0x12, 0xff, 0xff, 0xff, 0xff, 0x0f], 'truncated'],
  ['has a number without end', [8, ...new Array(11).fill(0xff), 1], 'malformed'],
  ['has a field number 0', [0, 1], 'malformed'],
  ['ends a group that never began', [0x0c], 'malformed'],
])('a message that %s is refused', (_, bytes, fault) => {
  expect(() => pb.RspHead.decode(new Uint8Array(bytes))).toThrow(fault);
});

test('lists that come in very many pieces take no longer than others', () => {
  // Every four bytes hold an empty text for `A` and a single 7 for `B`, written without packing:
  // 500,000 of each.
  const Lists = new Namespace(['Lists A*4,B*1']).members['Lists'] as MessageClass<{ A: string[]; B: number[] }>;
  const bytes = new Uint8Array(2_000_000).map((_, i) => [0x0a, 0, 0x10, 7][i % 4]!);
  const start = performance.now();
  expect(Lists.decode(bytes).A).toHaveLength(500_000);
  expect(performance.now() - start).toBeLessThan(5000);
});

/*
 * Guards the numbering of `RedDotEnum`: server and client ids must not overlap, and ids reached by
 * arithmetic or by a composed name must exist.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { RedDotEnum } from './RedDotEnum';

const ids = RedDotEnum as Readonly<Record<string, number>>;
/**
 * The `!` only satisfies the compiler: a misspelt name gives undefined, which makes the
 * expectations below fail.
 */
const id = (name: string) => ids[`RED_DOT_TYPE_${name}`]!;

it('keeps the server’s red dots and the client’s apart', () => {
  const server: number[] = Object.values(pb.RED_DOT_TYPE);
  expect(Math.max(...server)).toBeLessThan(RedDotEnum.RED_DOT_TYPE_CLIENT);
  const client = Object.values(ids).filter(n => n > RedDotEnum.RED_DOT_TYPE_CLIENT);
  // A set drops duplicates, so two client names with the same number make it smaller than the
  // list.
  expect(new Set(client).size).toBe(client.length);
});

it('has the ids that are computed or looked up by name', () => {
  const slots = ['WEAPON', 'OFFHAND', 'CLOAK', 'HELMET', 'ARMOR', 'BOOTS', 'RING', 'NECKLACE', 'EMBLEM'];
  expect(slots.map(slot => id(`GODDESS_HIGHER_${slot}`) - id('GODDESS_HIGHER_EQUIP'))).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
  for (let day = 1; day <= 7; day++) {
    for (const type of [3061, 3071, 3081, 3091, 3101]) expect(id(`ACTIVITY_SEVENDAY_TASK_${type}_${day}`)).toBeGreaterThan(0);
    expect(id(`ACTIVITY_NEWSERVER_TASK_DAY${day}`)).toBeGreaterThan(0);
  }
});

/*
 * Checks the generated protocol against rules that other code relies on: commands pair with
 * messages, requests with replies, tables with row lists, and certain enumerations keep their
 * distances. Names are compared through `key`, which turns both `GAME_CMD_OPEN_MONSTER_CHEST_REQ`
 * and `OpenMonsterChestReq` into `openmonsterchestreq`.
 */
import { expect, test } from 'vitest';
import { ConfigTables } from '#framework/lists/ConfigTables';
import type { MessageClass } from './message';
import { gameProtocol, pb } from './pb';

/** Brings command names and message names to the same spelling, so that they can be compared. */
const key = (name: string) =>
  name
    .replace(/^GAME_CMD/, '')
    .replace('BROADCAST_CMD', 'BROADCAST')
    .replaceAll('_', '')
    .toLowerCase();
const messages = new Map(gameProtocol.messageNames.map(name => [key(name), name]));

test('every command has a message of its name, and every request a reply with a head', () => {
  const { BROADCAST_CMD_START, BROADCAST_CMD_END, ...commands } = pb.CMD;
  const numbers = Object.values(commands);
  // Replies count too, so a request placed on 2801, the reply number of request 2800, fails here.
  expect(new Set(numbers).size).toBe(numbers.length);
  for (const [name, number] of Object.entries(commands)) {
    expect(messages.get(key(name)), name).toBeDefined();
    const isPush = number > BROADCAST_CMD_START && number < BROADCAST_CMD_END;
    expect(isPush, name).toBe(name.startsWith('BROADCAST_'));
  }
  for (const name of messages.values()) {
    if (!name.endsWith('Req')) continue;
    expect(gameProtocol.commands.has(name), name).toBe(true);
    // Callers can thus find the head in the same place in every reply.
    expect(gameProtocol.type(name.replace(/Req$/, 'Rsp')).fields[0], name).toMatchObject({ name: 'Head', message: { name: 'RspHead' } });
  }
});

test('every configuration table has a message with its rows', () => {
  expect(Object.keys(ConfigTables)).toHaveLength(230);
  for (const table of Object.keys(ConfigTables)) {
    const Table = gameProtocol.members[table] as MessageClass<{ Ary: object[] }>;
    // A missing message fails at `new`, and a field that isn't a list fails the comparison, since
    // only lists start as an empty array.
    expect(new Table().Ary, table).toEqual([]);
  }
});

test('numbers that names of texts, pictures and ranges are made of', () => {
  const { PROP_TYPE, EQUIPMENT_POS, RED_DOT_TYPE, STORE_FIRST_TYPE, BLACK_MARKET_FIRST_TYPE, ATTR_TYPE } = pb;
  expect(pb.PROP_QUALITY.PROP_QUALITY_PLATINUM).toBe(7);
  expect(pb.HERO_FEATURE.HERO_FEATURE_HOLY).toBe(10);
  expect(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_FUND_QIXI).toBe(3102);
  // The offset found for the weapon must also lead from the emblem's position to its property
  // type.
  const weapon = PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON - EQUIPMENT_POS.EQUIPMENT_POS_WEAPON;
  expect(PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_EMBLEM).toBe(weapon + EQUIPMENT_POS.EQUIPMENT_POS_EMBLEM);
  expect(ATTR_TYPE.ATTR_TYPE_ARENA_DEFENDER_TIME_REDU_RATE - ATTR_TYPE.ATTR_TYPE_ARENA_ATTACKER_WIN_POINT_ADD_RATE).toBe(3);
  expect(Math.max(...Object.values(RED_DOT_TYPE))).toBeLessThan(900);
  const shared = Object.values(STORE_FIRST_TYPE).filter(number => Object.values(BLACK_MARKET_FIRST_TYPE).includes(number as never));
  // Zero is the only number the two enumerations may share.
  expect(shared).toEqual([0]);
});

/*
 * Feeds small schemas to the protocol generator and checks that it rejects requests without a
 * valid kind or a command of their own, with a message that tells the reader what to write. The
 * last test looks up kinds in the real command list.
 */
import { expect, test } from 'vitest';
import { kindOf } from '#net/commands';
import { pb } from '#protocol/pb';
import { generateFiles } from '../../scripts/protocol/generateFiles';

const schemaWith = (option: string) =>
  new Map([
    [
      'tea.proto',
      `syntax = "proto3"; package gameserver.kx.proto;
      message DrinkTeaReq { option (cmd) = 9000; ${option} } message DrinkTeaRsp {}`,
    ],
  ]);

test('a request must say whether it asks, acts or tells', () => {
  expect(generateFiles(schemaWith('option (kind) = ACTS;')).get('tea.gen.ts')).toContain('DrinkTeaReq!9000');
  expect(() => generateFiles(schemaWith(''))).toThrow(/DrinkTeaReq: doesn't say .*"option \(kind\) = ACTS;"/);
  expect(() => generateFiles(schemaWith('option (kind) = SIPS;'))).toThrow(/DrinkTeaReq: "SIPS" is no kind/);
});

// A request also occupies the number after its own: `DrinkTeaReq` has 9000 and thereby 9001, so
// both are refused and 9002 is the first one offered. The broadcast's 50001 doesn't raise that
// offer.
test.each([
  ['option (cmd) = 9000;', 'BrewTeaReq: the command 9000 belongs to DrinkTeaReq already. The next free number is 9002.'],
  ['option (cmd) = 9001;', 'BrewTeaReq: the command 9001 belongs to DrinkTeaReq already. The next free number is 9004.'],
  ['', 'BrewTeaReq: a request needs a command. Write "option (cmd) = 9002;", the next free number.'],
])('a request needs a command of its own: %s', (option, message) => {
  const tea = schemaWith('option (kind) = ACTS;');
  tea.set(
    'kettle.proto',
    `syntax = "proto3"; package gameserver.kx.proto;
    message BroadcastSteam { option (cmd) = 50001; } message BrewTeaReq { ${option} option (kind) = ACTS; }`,
  );
  expect(() => generateFiles(tea)).toThrow(message);
});

test('finds the kind of a request by its command', () => {
  const { GAME_CMD_GET_MAIL_INFO_LIST_REQ, GAME_CMD_GET_AD_REWARD_REQ, GAME_CMD_HEARTBEAT_REQ } = pb.CMD;
  expect([GAME_CMD_GET_MAIL_INFO_LIST_REQ, GAME_CMD_GET_AD_REWARD_REQ, GAME_CMD_HEARTBEAT_REQ].map(kindOf)).toEqual([
    'ASKS',
    'ACTS',
    'TELLS',
  ]);
});

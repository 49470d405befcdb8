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

test('the kind is known by the command', () => {
  const { GAME_CMD_GET_MAIL_INFO_LIST_REQ, GAME_CMD_GET_AD_REWARD_REQ, GAME_CMD_HEARTBEAT_REQ } = pb.CMD;
  expect([GAME_CMD_GET_MAIL_INFO_LIST_REQ, GAME_CMD_GET_AD_REWARD_REQ, GAME_CMD_HEARTBEAT_REQ].map(kindOf)).toEqual([
    'ASKS',
    'ACTS',
    'TELLS',
  ]);
});

/*
 * Checks the two kinds of player that other tests can start from, by entering the game as each and
 * comparing a few key values. If a kind changes, this table has to change with it.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { endGame, Game } from './Game';

afterEach(endGame);

it.each([
  ['new', { task: tasks.openPub.id, level: 1, coin: 300, meat: 0, hasBag: false, serverDay: 1 }],
  ['settled', { task: tasks.beatWolfLord.id, level: 40, coin: 200_000, meat: 20_000, hasBag: true, serverDay: 30 }],
] as const)('the server makes a %s player', async (as, expected) => {
  const game = await Game.enter({ as });
  const { MainTaskModule, PlayerModule, PropModule, FeatureUnlockModule } = game.client.services;
  // All values but `serverDay` come from the client's services, so they also show that the data
  // has reached the client.
  expect({
    task: MainTaskModule.getCurMainTaskID(),
    level: PlayerModule.Data.Level,
    coin: PropModule.getConsumePropCount(pb.PROP_ID.PROP_ID_COIN),
    meat: PropModule.getConsumePropCount(pb.PROP_ID.PROP_ID_MEAT),
    hasBag: FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_BAG),
    serverDay: game.player.server.day,
  }).toEqual(expected);
});

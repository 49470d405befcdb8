import { expect } from 'vitest';
import { Inventory } from '#peer/rules/Inventory';
import { rows } from '#peer/tables';
import type { Game } from '../play/Game';
import { closeRewards, owned } from '../shop/play';

/** Buys in the pop-up that previews a purchase. */
export async function buy(game: Game): Promise<void> {
  await game.tap('payBtn', -1);
  await game.tap('模拟支付');
  await closeRewards(game);
}

/** The rewards of a ladder that wait to be claimed. */
export async function dueRewards(game: Game) {
  const { LadderRewardItemView } = await import('#activities/common/LadderRow');
  return game.shown(LadderRewardItemView).filter(reward => reward.canReceive.active);
}

export function expectSameStock(game: Game): void {
  const counts = [...game.player.part(Inventory).counts].filter(([id]) => rows('PropList').some(({ PropID }) => PropID === id));
  expect(counts.map(([id]) => [id, owned(game, id)])).toEqual(counts);
}

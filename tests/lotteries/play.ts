import type { Lottery } from '#content/lotteries/prizes';
import { LotteryDice } from '#peer/lotteries/draws';
import { pb } from '#protocol/pb';
import type { ShowArgs } from '#ui/lists/ViewFacade';
import type { ViewFormName } from '#ui/lists/ViewForms';
import type { Game } from '../play/Game';

/** Sets the peer's next outcomes, as indexes among the prizes that can be drawn. */
export function rig(game: Game, { type }: Lottery, ...outcomes: number[]): void {
  game.player.part(LotteryDice, type).rigged.splice(0, Infinity, ...outcomes);
}

/** Opens a game, waits for its data, and closes its announcement. */
export async function openGame<F extends ViewFormName>(game: Game, form: F, ...args: ShowArgs<F>) {
  const view = await game.open(form, ...args);
  await game.run(1);
  if (game.isOpen('ActivityQiXiAutoLeaderView')) await game.close();
  return view;
}

const displays = ['RewardDisplayView', 'RewardDisplayMoreView', 'ActivityQiXiRankTopOneChangeView', 'PubNewHeroView'] as const;
export const showsRewards = (game: Game): boolean => displays.some(form => game.isOpen(form));

/** Waits for the rewards, and closes them. Returns the texts that could be read with them. */
export async function takeRewards(game: Game): Promise<string[]> {
  await game.until(() => showsRewards(game), 'rewards', 12);
  await game.run(2);
  const texts = game.texts();
  for (let taps = 0; showsRewards(game) && taps < 5; taps++) await game.tapBeside();
  return texts;
}

/** Waits for the rewards. Returns the seconds until they came. */
export async function suspense(game: Game): Promise<number> {
  const start = Date.now();
  await game.until(() => showsRewards(game), 'rewards', 12);
  return (Date.now() - start) / 1000;
}

/** Sets the player's stock of an item, on both sides. */
export async function setStock(game: Game, PropID: number, count: number): Promise<void> {
  const more = count - game.player.count(PropID);
  const change = more > 0 ? game.player.give({ PropID, Value: more }) : game.player.pay({ PropID, Value: -more });
  game.client.services.RewardManager.onProcessRewards([new pb.Reward(change)], { banDisplayView: true });
  await game.run(0.1);
}

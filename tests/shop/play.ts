import { pb } from '#protocol/pb';
import { type EnterOptions, Game } from '../play/Game';

/** Enters the main screen, and waits until all activities are live. */
export async function enterWithActivities(options?: EnterOptions): Promise<Game> {
  const game = await Game.enter(options);
  await game.until(() => game.client.services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_VIP));
  await game.run(2);
  return game;
}

/** Pays in the window of the store's double, and waits until the goods are shown. */
export async function payCash(game: Game): Promise<void> {
  await game.tap('模拟支付');
  await game.read('恭喜获得', 5);
}

/** Closes the display of rewards, and the promotion that a payment may bring. */
export async function closeRewards(game: Game): Promise<void> {
  await game.read('恭喜获得', 5);
  while (game.sees('恭喜获得') || game.isOpen('VipLevelUpgradeView')) {
    await game.run(1.5);
    await game.tapBeside();
    await game.run(1);
  }
}

/** The player's stock of an item, as the client sees it. */
export const owned = (game: Game, id: number): number => game.client.services.PropModule.getConsumePropCount(id);

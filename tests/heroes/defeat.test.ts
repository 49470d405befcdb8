/*
 * Checks the three ways to grow that the defeat view offers, by their red dots and by where their
 * buttons lead. Both tests give a new player the same goods through `provide` and read the dots
 * through `badges`. What differs is how far his tasks have come, so a difference in the dots can't
 * be a matter of price.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endGame, Game } from '#tests/play/Game';

afterEach(endGame);

/** Gives the player the price of a level-up, a recruit and a training. */
const provide = (player: Player): void => {
  const { PROP_ID_MEAT, PROP_ID_COIN, PROP_ID_MINE } = pb.PROP_ID;
  for (const PropID of [PROP_ID_MEAT, PROP_ID_COIN, PROP_ID_MINE]) player.give({ PropID, Value: 200 });
};
/** Whether each of the three ways to grow has a red dot. */
async function badges(game: Game): Promise<boolean[]> {
  const { WayToGrow } = await import('#modes/core/WayToGrow');
  await game.open('TeamDefeatView');
  // The ways may appear after the view itself has opened, so the dots are read once three are
  // there.
  await game.until(() => game.shown(WayToGrow).length === 3);
  return game.shown(WayToGrow).map(way => way.redDotItemView.node.active);
}

it('leads a beaten team to no building that is still closed', async () => {
  const game = await Game.enter({ as: 'new', before: provide });
  game.expectFault(/late call of TeamDefeatView/);
  for (const building of ['pubBtn', 'trainingBtn']) {
    // The dot of the first way is left out here. The other two stay dark although the player could
    // pay, because their buildings are still closed.
    expect((await badges(game)).slice(1)).toEqual([false, false]);
    await game.tap(building);
    await game.run(3);
  }
  // Neither building has opened, and the defeat view is gone too, so the player isn't stuck in it.
  expect((['TeamDefeatView', 'PubMainView', 'TrainingGroundView'] as const).filter(form => game.isOpen(form))).toEqual([]);
});

it('marks what would make a beaten team stronger at once', async () => {
  // Runs before the player enters, so the client meets the later task and the goods at its first
  // login.
  const before = (player: Player): void => {
    skipTo(player, tasks.beatChief);
    provide(player);
  };
  const game = await Game.enter({ as: 'new', before });
  expect(await badges(game)).toEqual([true, true, true]);
});

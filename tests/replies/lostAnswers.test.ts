/** Loses the replies to a few actions. `run.ts --actions` does so for every action. */
import { afterEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { closeRewards } from '../shop/play';
import { openFromMore } from '../social/play';
import { losses } from './book';
import { Twin } from './Twin';

// Ends the game of the last round as well, which the loop leaves running.
afterEach(endGame);

async function play(game: Game): Promise<void> {
  await game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_RANDOM });
  await game.run(1);
  await game.tap('免费');
  await closeRewards(game);
  await game.close();

  await openFromMore(game, '邮件');
  await game.tap('维护补偿');
  await game.tap('领取');
  await closeRewards(game);
  for (let view = 0; view < 2; view++) await game.close();

  await game.tap('英雄');
  await game.tap('闻霆');
  await game.tap('upgradeBtn');
}

it("the client owns and shows a purchase, a mail's gift and a hero's new level, though the server's replies were lost", async () => {
  // The stub book calls no loss tried and drops what is entered, so every run of this test makes
  // all its trials anew.
  const twin = new Twin('', { isTried: () => false, enter() {} });
  // The undefined comes first because that round is the undisturbed baseline. One twin serves all
  // rounds, since each loss is compared with what the baseline recorded.
  for (const loss of [undefined, ...losses]) {
    twin.begin(loss);
    const game = await Game.enter();
    await game.run(6);
    await twin.attach(game);
    await play(game);
    // The baseline round has no trials to check. Each later round must have tried the baseline's
    // actions in the same order, without findings.
    if (loss)
      expect(twin.trials.map(({ kind, way, findings }) => [kind, way, findings])).toEqual(
        [...twin.baseline.keys()].map(kind => [kind, loss, []]),
      );
  }
  // Guards the comparison above, which would also pass if no action had been noticed and both
  // lists were empty.
  expect(twin.baseline.size).toBe(3);
});

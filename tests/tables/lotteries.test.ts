/*
 * Plays one round at the turntable with an additional price of four tickets, and checks the
 * tickets paid and the arrows shown.
 */
import { afterEach, expect, it } from 'vitest';
import { lotteries, ticketsOf } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import { openGame, rig, takeRewards } from '../lotteries/play';
import { endGame } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { withRows } from './changed';

afterEach(endGame);

it('the turntable has as many arrows as prices', async () => {
  const { turntable } = lotteries;
  const game = await enterWithActivities(
    withRows('LuckyTurntableCost', prices => [...prices, new pb.LuckyTurntableCostRow({ Loots: ticketsOf(turntable, 4) })]),
  );
  const view = await openGame(game, 'ActivityLuckyTurnTableView');
  // Starts at one arrow, so three taps lead to four, the number that the added price allows.
  for (let arrows = 1; arrows < 4; arrows++) await game.tap('timesAddNode');
  rig(game, turntable, 0, 1, 2, 3);
  const tickets = game.player.count(turntable.ticket);
  await game.tap('转动');
  await takeRewards(game);
  await game.run(1);
  // One round with four arrows costs the four tickets of the added row.
  expect(game.player.count(turntable.ticket)).toBe(tickets - 4);
  expect(view.arrows.filter(({ node }) => node.active)).toHaveLength(4);
  await game.close();
  expect(game.isOpen('ActivityLuckyTurnTableView')).toBe(false);
});

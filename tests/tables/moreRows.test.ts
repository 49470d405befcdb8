/*
 * Enters the game with changed tables and checks that the windows follow them instead of fixed
 * numbers. Prices, capsules and blessings are changed by `withTables`, whose options must be
 * passed on to the game; the floors of the forest are changed in their shared array. All changes
 * are made before the game is entered.
 */
import { afterEach, expect, it, onTestFinished } from 'vitest';
import { forestFloors } from '#content/lotteries/forest';
import { lotteries, ticketsOf } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import { openGame, rig, takeRewards } from '../lotteries/play';
import { endGame, Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { withTables } from './changed';
import { covered } from './covered';

afterEach(endGame);

it('the turntable has as many arrows as prices', async () => {
  const { turntable } = lotteries;
  const game = await enterWithActivities(
    withTables({ LuckyTurntableCost: prices => [...prices, new pb.LuckyTurntableCostRow({ Loots: ticketsOf(turntable, 4) })] }),
  );
  const view = await openGame(game, 'ActivityLuckyTurnTableView');
  // Three taps raise the arrows from one to four, which the added fourth price makes possible.
  for (let arrows = 1; arrows < 4; arrows++) await game.tap('timesAddNode');
  rig(game, turntable, 0, 1, 2, 3);
  const tickets = game.player.count(turntable.ticket);
  await game.tap('转动');
  await takeRewards(game);
  await game.run(1);
  expect(game.player.count(turntable.ticket)).toBe(tickets - 4);
  expect(view.arrows.filter(({ node }) => node.active)).toHaveLength(4);
  await game.close();
  expect(game.isOpen('ActivityLuckyTurnTableView')).toBe(false);
});

it('more floors of the forest, and more prizes on them, fit into the tree', async () => {
  const [low, ...floors] = forestFloors;
  // Refills the same array, so that modules holding it see the change. The lowest floor gets three
  // more prizes, and two plain copies of it follow.
  forestFloors.splice(0, Infinity, [...low, ...low.slice(0, 3)], low, low, ...floors);
  // Puts the original floors back even if the test fails; `low` itself was never altered.
  onTestFinished(() => void forestFloors.splice(0, Infinity, low, ...floors));
  const game = await enterWithActivities();
  await openGame(game, 'EnergyForestLotteryView');
  const { EnergyForestLotteryFloorInfoBonus: Prize } = await import('#activities/lotteries/energyForest/floorRows');
  const prizes = game.shown(Prize).map(({ node }) => node);
  expect(prizes).toHaveLength(25);
  // No prize may touch another one, a text or a button.
  expect(await covered(game, prizes)).toEqual([]);
});

it.each([4, 9])('%d capsules stand in the globe in a ring', async count => {
  const game = await enterWithActivities(withTables({ MagicCapsule: ([row]) => [{ ...row, RefreshCount: count }] }));
  // The index counts from 1, and the quality runs through 1, 2, 3 and starts again, so the fourth
  // capsule has quality 1.
  const MagicCapsuleInfos = Array.from({ length: count }, (_, i) => ({
    Index: i + 1,
    Quality: 1 + (i % 3),
    Loots: [ticketsOf(lotteries.capsules, 1)[0]],
  }));
  game.peer.controls.on(pb.GetMagicCapsuleInfoReq, { reply: { MagicCapsuleInfos } });
  const { machine } = await openGame(game, 'ActivityMagicLotteryView');
  const shown = machine.balls.filter(({ node }) => node.activeInHierarchy);
  const { areaOf } = await import('#ui/helpers/areaOf');
  const { left, right } = areaOf(shown[0].ballSp.node);
  // Measures from each ball to the next, and from the last back to the first by the remainder:
  // with 4 balls, index 3 leads to (3 + 1) % 4 = 0.
  const distances = shown.map(({ node }, i) => {
    const [{ x, y }, next] = [node.worldPosition, shown[(i + 1) % count].node.worldPosition];
    return Math.round(Math.hypot(next.x - x, next.y - y));
  });
  expect(distances).toEqual(Array(count).fill(distances[0]));
  // Equal gaps alone could still be too small; being wider than a ball, they keep neighbours
  // apart.
  expect(distances[0]).toBeGreaterThan(right - left);
});

it('the blessings are asked for as often as their buttons say', async () => {
  // Changes the count of the second price to 5, which must then appear on the button.
  const game = await Game.enter(withTables({ GoddessBlessingSummonCost: ([one, many]) => [one, { ...many, Count: 5 }] }));
  await game.open('GoddessMainView');
  await game.tap('GoddessItemView', 0);
  await game.tap('祈求5次');
  await game.read('恭喜获得', 5);
});

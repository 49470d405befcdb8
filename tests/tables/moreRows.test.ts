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
  forestFloors.splice(0, Infinity, [...low, ...low.slice(0, 3)], low, low, ...floors);
  onTestFinished(() => void forestFloors.splice(0, Infinity, low, ...floors));
  const game = await enterWithActivities();
  await openGame(game, 'EnergyForestLotteryView');
  const { EnergyForestLotteryFloorInfoBonus: Prize } = await import('#activities/lotteries/energyForest/floorRows');
  const prizes = game.shown(Prize).map(({ node }) => node);
  expect(prizes).toHaveLength(25);
  expect(await covered(game, prizes)).toEqual([]);
});

it('more capsules than six stand in the globe side by side', async () => {
  const game = await enterWithActivities(withTables({ MagicCapsule: ([row]) => [{ ...row, RefreshCount: 9 }] }));
  const MagicCapsuleInfos = Array.from({ length: 9 }, (_, i) => ({
    Index: i + 1,
    Quality: 1 + (i % 3),
    Loots: [ticketsOf(lotteries.capsules, 1)[0]],
  }));
  game.peer.controls.on(pb.GetMagicCapsuleInfoReq, { reply: { MagicCapsuleInfos } });
  const { machine } = await openGame(game, 'ActivityMagicLotteryView');
  const shown = machine.balls.filter(({ node }) => node.activeInHierarchy);
  expect(shown).toHaveLength(9);
  const { areaOf } = await import('#ui/helpers/areaOf');
  for (const [i, { ballSp }] of shown.entries()) {
    const { x, y } = ballSp.node.worldPosition;
    const { left, right } = areaOf(ballSp.node);
    const next = shown[(i + 1) % 9].node.worldPosition;
    expect(Math.hypot(next.x - x, next.y - y)).toBeGreaterThan(right - left);
  }
});

it('the blessings are asked for as often as their buttons say', async () => {
  const game = await Game.enter(withTables({ GoddessBlessingSummonCost: ([one, many]) => [one, { ...many, Count: 5 }] }));
  await game.open('GoddessMainView');
  await game.tap('GoddessItemView', 0);
  await game.tap('祈求5次');
  await game.read('恭喜获得', 5);
});

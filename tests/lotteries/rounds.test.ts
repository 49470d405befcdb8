/*
 * Plays the lottery games through whole rounds, with one long visit for each game and a short test
 * of the wish wheel outside its rounds. `rig` fixes the peer's draws before a button is pressed,
 * so that the place where an animation stops, the price and the next floor can be foretold. Steps
 * build on what earlier ones left, so moving one shifts the sums of tickets and gems further down.
 * Toward the end, a visit compares the stock of client and peer, and `reopened` lists what looks
 * different once the game is opened again.
 */
import { afterEach, expect, it } from 'vitest';
import { boxFloors } from '#content/lotteries/boxes';
import { lotteries } from '#content/lotteries/prizes';
import { turntableSlots } from '#content/lotteries/turntable';
import type { Node } from '#engine/node';
import { WishRound } from '#peer/lotteries/WishRound';
import { Mailbox } from '#peer/rules/Mailbox';
import { pb } from '#protocol/pb';
import { expectSameStock } from '../funds/play';
import { endGame, type Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { enterWithActivities } from '../shop/play';
import { requestsTo } from '../social/play';
import { openGame, rig, setStock, showsRewards, suspense, takeRewards } from './play';

afterEach(endGame);

const distance = (a: Node, b: Node): number => Math.hypot(a.worldPosition.x - b.worldPosition.x, a.worldPosition.y - b.worldPosition.y);
/**
 * Gives the index of the node that no other is closer than. On a tie the first one wins, and an
 * empty list gives -1.
 */
const nearest = (to: Node, among: readonly { node: Node }[]): number =>
  among.findIndex(one => among.every(other => distance(one.node, to) <= distance(other.node, to)));
/**
 * Counts from the 50 tickets that a visit starts with, so it no longer holds once `setStock` has
 * been used.
 */
const spent = (game: Game, ticket: number): number => 50 - game.player.count(ticket);

it('the box board: by the key or by the last box to the next floor, and on to the next round', async () => {
  const game = await enterWithActivities();
  const view = await openGame(game, 'DragonBoatFestivalLotteryView');
  // Floors count from 1, as in the titles, but boxes from 0. `places` turns a box into the index
  // of its cell, and content 0 is the floor's key.
  const open = async (floor: number, box: number, content: number): Promise<string[]> => {
    rig(game, lotteries.boxes, content);
    await game.tap(view.cells[boxFloors[floor - 1].places[box]]);
    return takeRewards(game);
  };
  const arrive = async (title: string): Promise<void> => {
    await game.until(() => view.titleLabel.string === title, title, 8);
    await game.run(2.5);
  };
  await game.tap('奖励');
  expect(game.texts()).toEqual(expect.arrayContaining(['当前：第1层', '9000']));
  await game.close();

  await open(1, 0, 0);
  await game.tap('btnCancel');
  // The key was found, but the player chose to stay. Tapping the opened box again brings the
  // question back.
  await game.tap(view.cells[boxFloors[0].places[0]]);
  await game.tap('前往下一层');
  await arrive('第2层');
  await game.tap('bestRewardNode');
  await takeRewards(game);
  expect(view.bestRewardTitleLabel.string).toBe('3层大奖');

  // The key is found already, so the last box leads on without a question.
  await open(2, 0, 0);
  await game.tap('btnCancel');
  // Starts at 1, since box 0 already gave the key.
  for (let box = 1; box < boxFloors[1].places.length; box++) expect(await open(2, box, box)).toContain('龙舟兑换币');
  await arrive('第3层');

  // With the key in the last box, the player can only go on.
  for (let box = boxFloors[2].places.length - 1; box >= 0; box--) await open(3, box, box);
  expect(game.all('btnCancel')).toEqual([]);
  await game.tap('前往下一层');
  await arrive('第4层');
  await open(4, 0, 0);
  await game.tap('开始下一轮');
  await arrive('第2轮 第1层');

  // From the second round on, the floor rewards can be claimed at once.
  for (const _ of [3, 4]) {
    await game.tap('bestRewardNode');
    await takeRewards(game);
  }
  expect(view.bestRewardHasClaimNode.active).toBe(true);
  // Pays for one box each on the first and fourth floors and for every box of the second and
  // third.
  expect(spent(game, lotteries.boxes.ticket)).toBe(22);
  expectSameStock(game);
  // The chest of the floor rewards stays for the rest of the visit, though all are claimed.
  expect(await reopened(game)).toEqual(['gone from DragonBoatFestivalLotteryView: 4层大奖']);
});

it('the forest: up to the crown, where a used-up choice is cleared and the next round grows', async () => {
  const game = await enterWithActivities();
  const view = await openGame(game, 'EnergyForestLotteryView');
  const { EnergyForestLotteryFloorInfoGridViewCell: Row } = await import('#activities/lotteries/energyForest/floorRows');
  const rows = game.shown(Row);
  const grandOn = (floor: number): number => rows[floor].slots.findIndex(slot => slot.isGrand);
  await game.tap('抽1次');
  await game.read('先选好树顶的大奖吧');
  await game.tap('选择大奖', 0);
  // This prize is still locked in the first round, so the tap only brings a message and another
  // one has to be chosen.
  await game.tap('bonusPropItemView', 3);
  await game.read('这份大奖还没有解锁');
  await game.tapBeside();
  await game.tap('limitLabel', 0);
  await game.tap('confirmNode');

  // The free draw runs 3 laps of 5 steps and 3 more, and then lights up for half a second.
  rig(game, lotteries.forest, 2);
  await game.press('抽1次');
  // That is 1.98 seconds of steps and 0.6 at the end, about 2.6 in all. With 0 digits, the check
  // allows half a second either way.
  expect(await suspense(game)).toBeCloseTo(18 * 0.11 + 0.6, 0);
  expect(nearest(rows[0].lightAnimation.node, rows[0].slots)).toBe(2);
  await takeRewards(game);
  expect([spent(game, lotteries.forest.ticket), game.sees('后免费'), game.all('晋级').length]).toEqual([0, true, 1]);

  rig(game, lotteries.forest, 0, 1, grandOn(0));
  // The third of the ten draws hits the grand prize of the row and leads up, so the draws stop
  // there: 3 tickets are spent and 7 come back.
  await game.press('抽10次');
  await suspense(game);
  expect(nearest(rows[0].lightAnimation.node, rows[0].slots)).toBe(grandOn(0));
  expect((await takeRewards(game)).join()).toContain('只用3次就晋级了，返还,7');
  expect([spent(game, lotteries.forest.ticket), game.all('晋级').length, game.all('hasClaimNode').length]).toEqual([3, 2, 1]);

  await game.tap('skipAnimToggle');
  for (const floor of [1, 2, 3]) {
    // On the last floor `rig` gets no outcomes and only clears the list, so the peer draws by
    // itself. That draw must still end the round.
    rig(game, lotteries.forest, ...(floor < 3 ? [grandOn(floor)] : []));
    await game.press('抽1次');
    expect(await suspense(game)).toBeLessThan(1.3);
    await takeRewards(game);
  }
  await game.run(1);
  expect([view.curRoundLabel.string, game.sees('选择大奖'), game.all('hasClaimNode')]).toEqual(['第2轮', true, []]);
  await game.tap(view.energyForestStage.shown[0]);
  await takeRewards(game);
  expect(view.energyForestStage.shown[0].icon.tickIcon.active).toBe(true);
  expect(await reopened(game)).toEqual([]);
  await game.tap('记录');
  // One free draw, three of the ten, and one on each of the three upper floors make 7 records.
  expect(game.texts().filter(text => text === '获得了')).toHaveLength(7);
  await game.close();

  game.peer.nextDay(20);
  await game.read('本次免费', 40);
  expectSameStock(game);
});

it('the wish wheel: it stops on what was drawn, and the luckiest leads, is liked and gets the grand reward', async () => {
  const game = await enterWithActivities();
  const view = await game.open('ActivityQiXiView');
  await game.read('成为幸运之星', 3);
  await game.run(1);
  await game.tap('likeNode');
  await takeRewards(game);
  await game.tap('likeNode');
  await game.read('已经点过赞了');
  await game.close();

  const round = WishRound.at(game.player.server, game.player.now);
  // `LuckyIndex` counts from 1, while the outcomes and the cells count from 0.
  const lucky = round.row.LuckyIndex - 1;
  const prizes = view.normalBonusDisplay.cells.map(cell => cell.bonusItemView);
  for (const slot of [1, 4, 7]) {
    rig(game, lotteries.wishes, slot);
    await game.press('抽1次');
    expect(await suspense(game)).toBeCloseTo(4.9, 0);
    expect(nearest(view.effect.arrow.node, prizes)).toBe(slot);
    await takeRewards(game);
  }

  // The lucky prize comes third and fifth, and another one last. The arrow must still stop on the
  // lucky one, not on the last that was drawn.
  rig(game, lotteries.wishes, 1, 4, lucky, 7, lucky, 1, 1, 4, 4, 7);
  await game.press('抽10次');
  await game.run(3);
  const { Name } = game.client.services.PlayerModule.Data;
  // The reply must not give the result away: the player's name may appear at the top only when the
  // arrow has stopped.
  expect(view.topOneInfo.card.nameLabel.string).not.toBe(Name);
  expect(await suspense(game)).toBeCloseTo(3.5, 0);
  expect([nearest(view.effect.arrow.node, prizes), view.topOneInfo.card.nameLabel.string]).toEqual([lucky, Name]);
  // Limited packs are held back while the rewards are shown, and let go when these are closed.
  expect(game.client.services.LimitPackageModule.needWait).toBe(true);
  expect((await takeRewards(game)).join()).toContain('登上了幸运榜首');
  expect(game.client.services.LimitPackageModule.needWait).toBe(false);
  expectSameStock(game);

  await game.tap('幸运榜');
  expect(game.texts('listView').slice(0, 2)).toEqual(['1', Name]);
  await game.close();
  await game.tap('每轮之星');
  expect(game.texts('listView')).toContain(Name);
  await game.close();
  await game.tap('奖励');
  await game.tap('16:00-23:59');
  await game.close();

  const letters = () => game.player.part(Mailbox).mails.filter(({ Title }) => Title === '幸运之星').length;
  game.peer.nextDay(20);
  await game.run(90);
  expect([letters(), view.topOneInfo.card.nameLabel.string === Name]).toEqual([1, false]);
  // The new day's red dot goes out with a visit.
  expect(await reopened(game)).toEqual([expect.stringContaining('lit: RED_DOT_TYPE_QIXI_LOTTERY')]);
});

it('the wish wheel draws only while a round runs', async () => {
  const game = await enterWithActivities();
  const sent = requestsTo(game);
  const { now } = game.player;
  for (const [StartTime, EndTime, toast] of [
    [now + 600, now + 900, '这一轮还没有开始'],
    [now - 900, now - 600, '活动已结束'],
  ] as const) {
    // Set before the view opens, because the view shows the round that this reply describes. The
    // first one lies 600 ahead of now, the second ended 600 ago.
    game.peer.controls.on(pb.GetWishLotteryInfoReq, { reply: { CurRound: 1, StartTime, EndTime, TopOneList: [] } });
    await openGame(game, 'ActivityQiXiView');
    await game.tap('抽1次');
    expect([game.sees(toast), game.sees('上轮幸运之星')]).toEqual([true, true]);
    await game.close();
  }
  // Checked after both cases: the refusal has to come from the client, before a play is requested.
  expect(sent).not.toContain(pb.WishLotteryPlayReq.typeName);
});

it('the capsules: rising prices, the red one, new sets in three ways, all at once, and tickets for a player without any', async () => {
  const game = await enterWithActivities();
  const view = await openGame(game, 'ActivityMagicLotteryView');
  const { Data } = (await import('#activities/lotteries/magic/ActivityMagicLotteryModule')).ActivityMagicLotteryModule.Instance;
  const balls = (): string[] => game.texts(view.machine.ballsParentNode);
  const draw = async (wantsRed: boolean): Promise<void> => {
    // Finds the first capsule that is red, or the first that is not. Its index goes to `rig` as it
    // is, which counts on the client's list having the same order as the peer's.
    const at = Data.curCapsuleInfoList.findIndex(({ Quality }) => (Quality === pb.MAGIC_EGG_QUALITY.MAGIC_EGG_RED) === wantsRed);
    // Read before the draw, because the drawn capsule does not stay among the balls.
    const number = String(Data.curCapsuleInfoList[at].Index);
    rig(game, lotteries.capsules, at);
    await game.press('lotteryNode');
    await takeRewards(game);
    expect([view.machine.prizeBall.indexLabel.string, balls().includes(number)]).toEqual([number, false]);
  };
  const dealt = async (): Promise<void> => {
    await game.run(2);
    expect(balls()).toEqual(['1', '2', '3', '4', '5', '6']);
  };
  await game.tap('本批奖励');
  await game.close();
  await game.tap('previewNode', 0);
  await game.read('扭蛋奖池');
  await game.close();

  await draw(false);
  await draw(false);
  expect(view.lotteryCost.costCountLabel.string).toBe('2');
  await draw(true);
  await game.read('已经到手');
  await game.tap('btnOK');
  await dealt();

  const gems = game.player.count(pb.PROP_ID.PROP_ID_GEM);
  await game.tap('换一批');
  await game.tap('btnOK');
  await game.read('这一批里还有');
  await game.tap('btnOK');
  await dealt();
  expect(gems - game.player.count(pb.PROP_ID.PROP_ID_GEM)).toBe(50);

  const sent = requestsTo(game);
  const refreshes = (): number => sent.filter(name => name === pb.RefreshMagicCapsuleInfoReq.typeName).length;
  await game.tap('看视频换');
  await game.tap('btnCancel');
  await game.run(10);
  // Calling off the video must not bring a new set, even after ten seconds.
  expect(refreshes()).toBe(0);
  await game.tap('看视频换');
  await game.tap('btnOK');
  // `refreshes` returns a count, so the wait ends with the first refresh that is sent.
  await game.until(refreshes, 'the video to end');
  await dealt();
  // Still the 50 gems of the earlier change: the video costs none.
  expect(gems - game.player.count(pb.PROP_ID.PROP_ID_GEM)).toBe(50);

  await game.tap('全部扭出');
  await game.tap('btnCancel');
  expect([view.isAllDrawToggle.isOn, view.lotteryCost.costCountLabel.string]).toEqual([false, '1']);
  await game.tap('全部扭出');
  await game.tap('btnOK');
  await game.tap('跳过动画');
  await game.tap('lotteryNode');
  expect(showsRewards(game)).toBe(true);
  expect((await takeRewards(game)).join()).toContain('扭出6个扭蛋，共花费,12');
  await dealt();
  // The first set took 1, 1 and 2 tickets for its three draws, and the last set took 12 at once.
  // The sets in between were changed without a draw.
  expect(spent(game, lotteries.capsules.ticket)).toBe(16);

  await setStock(game, lotteries.capsules.ticket, 0);
  await game.tap('lotteryNode');
  await game.tap('btnBuy');
  await takeRewards(game);
  expect(game.player.count(lotteries.capsules.ticket)).toBe(1);
  expectSameStock(game);
  await game.tap('全部扭出');
  expect(await reopened(game)).toEqual([]);
});

it('the turntable: each arrow stops on its prize, and the last prize brings a new round', async () => {
  const game = await enterWithActivities();
  const view = await openGame(game, 'ActivityLuckyTurnTableView');
  const stocks = (): number[] => view.normalBonusInfo.counters.map(({ inventoryLabel }) => Number(inventoryLabel.string));
  const full = stocks();
  // The number of arrows starts at 1, and two taps bring it to 3, the most that the button allows.
  for (const _ of [2, 3]) await game.tap('timesAddNode');
  expect(view.timesAddNode.interactable).toBe(false);

  // Two arrows stop in the second slot, and the third on the big prize at the third border.
  rig(game, lotteries.turntable, 1, 1, 7);
  await game.press('转动');
  expect(await suspense(game)).toBeCloseTo(2 + 4.5 + 2, 0);
  // Outcomes count only what can still be drawn. The first two use up the second slot, so index 7
  // of the shortened list is light 8 of the full one.
  const lit = view.highLightController.highLights.flatMap((light, key) => (light.active ? [key] : []));
  const [first, second, third] = view.arrows.map(({ node }) => node.angle);
  // The two arrows in the second slot must stand apart, both between 30 and 86 degrees, and clear
  // of the third arrow, which marks the border at 90.
  expect([lit, first > 30 && first < second && second < 86, Math.abs(third - 90) <= 1]).toEqual([[1, 8], true, true]);
  // While the rewards are shown, the labels still give the old stock. They change only after
  // `takeRewards`.
  expect([stocks(), view.wheel.rotatePanelNode.angle]).toEqual([full, 0]);
  await takeRewards(game);
  await game.run(1);
  expect([stocks()[1], game.all('抽完').length, game.all('大奖').length]).toEqual([0, 1, 2]);

  await game.tap('跳过动画');
  await game.tap('timesSubstractNode');
  await game.tap('转动');
  await takeRewards(game);
  await game.tap('timesAddNode');
  const seen: string[] = [];
  // Turns until the message of the empty wheel appears among the texts of the rewards. The texts
  // are collected, as one turn can show many.
  while (!seen.includes('转盘已清空，获得额外奖励！')) {
    await game.tap('转动');
    seen.push(...(await takeRewards(game)));
  }
  await game.run(2);
  expect([stocks(), game.all('大奖').length, view.timesLabel.string]).toEqual([full, 3, '1']);
  // One ticket for each piece in stock: a last turn with fewer pieces left than arrows must not
  // cost more than these pieces.
  expect(spent(game, lotteries.turntable.ticket)).toBe(turntableSlots.reduce((sum, { Inventory }) => sum + Inventory, 0));
  expectSameStock(game);
  expect(await reopened(game)).toEqual([]);

  await setStock(game, lotteries.turntable.ticket, 0);
  await game.tap('转动');
  expect(game.isOpen('PackQuickView')).toBe(true);
});

it('the tower: up, down, a blocked fall, the top with its choice, and a fall to the bottom', async () => {
  const game = await enterWithActivities();
  const view = await openGame(game, 'CrazyLotteryView');
  const moves = [-2, -1, 1, 2, 3];
  const play = async (button: string, move: number): Promise<void> => {
    // Turns a move into its place in the list, which is the outcome's index: 3 floors up is index
    // 4.
    rig(game, lotteries.tower, moves.indexOf(move));
    await game.press(button);
    await game.until(() => view.numberRow.numItemViews.some(cell => cell.numSk.node.active), 'a hit', 3);
    // Checks the number that is marked at the hit, before the 1.8 seconds in which the climb
    // follows.
    expect(view.numberRow.numItemViews.filter(cell => cell.selectNode.active).map(cell => cell.value)).toEqual([move]);
    await game.run(1.8);
  };
  const standing = (): string[] =>
    game
      .all('curLayerNode')
      .filter(game.client.player.sees)
      .flatMap(node => game.texts(node));
  // Looked up anew at each use, so that it also finds the prize of the next round.
  const topPrize = () => game.all('maxLayerRewards/propItemView')[1];
  expect([standing(), game.all('freeBtn')]).toEqual([['0'], []]);

  await play('开始攀登', 3);
  expect(standing()).toEqual(['3']);
  await play('免费攀登', -2);
  expect(standing()).toEqual(['1']);
  // With the shield, a move of -1 leaves the player on floor 1, whereas the free climb before it
  // fell from 3 to 1.
  await play('护盾攀登', -1);
  expect([standing(), view.protectLabel.string]).toEqual([['1'], '护盾攀登不会下落，2次之内必定上升']);
  await game.tap('跳过动画');
  // Two moves of 3 lead from floor 1 to 7, and the next move of 2 reaches the top.
  for (const move of [3, 3]) await play('护盾攀登', move);
  expect(standing()).toEqual(['7']);
  await play('护盾攀登', 2);

  await game.read('选择2份奖励', 2);
  await game.tap('cancelBtn');
  // Closing the choice does not give it up, but no climb is possible until the rewards are
  // claimed.
  await game.tap('护盾攀登');
  await game.read('本轮已结束，请先领取奖励');
  await game.tap(topPrize());
  await game.tap('rewardLayout/propItemView', 1);
  await game.tap('sureBtn');
  await game.read('奖励还没有选够');
  // With the prize at index 1 chosen already, the one at 3 completes the two, and the one at 2 is
  // refused. The claim below is therefore for 1 and 3.
  for (const nth of [3, 2]) await game.tap('rewardLayout/nameLabel', nth);
  await game.read('不能再多选了');
  const gems = game.player.count(pb.PROP_ID.PROP_ID_GEM);
  await game.tap('sureBtn');
  await takeRewards(game);
  await game.run(1);
  expect([game.player.count(pb.PROP_ID.PROP_ID_GEM) - gems, standing(), game.texts(topPrize())]).toEqual([1000, ['0'], ['800']]);

  await play('开始攀登', 1);
  // From floor 1, a fall of 2 ends at the bottom. That ends the round too, with one reward to
  // choose instead of two.
  await play('免费攀登', -2);
  await game.read('选择1份奖励', 2);
  await game.tap('rewardLayout/propItemView', 0);
  await game.tap('sureBtn');
  await takeRewards(game);
  await game.run(1);
  expect([view.payBtnText.string, game.client.services.LimitPackageModule.needWait]).toEqual(['开始攀登', false]);
  expectSameStock(game);
  expect(await reopened(game)).toEqual([]);
});

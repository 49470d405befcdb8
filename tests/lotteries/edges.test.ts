/*
 * Plays edge cases of the lottery games: no tickets, the last round, skipped animations, a pack
 * that is gone, a price that can't be paid. Each test enters a game with its activities, changes
 * the stock or what the peer answers, taps through the views, and then reads the screen, the red
 * dots, the sounds or the requests. Order matters: `rig` must come before the draw it decides, and
 * `requestsTo` before the tap it watches.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { festivals } from '#activities/collection/festivals';
import { FOREST_ROUNDS, forestFloors } from '#content/lotteries/forest';
import { lotteries } from '#content/lotteries/prizes';
import { AudioNames } from '#framework/lists/AudioNames';
import { ForestClimb } from '#peer/handlers/lotteryForest';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endActivities } from '../festivals/play';
import { expectSameStock } from '../funds/play';
import { dot } from '../offers/play';
import { endGame, type Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { requestsTo } from '../social/play';
import { openGame, rig, setStock, suspense, takeRewards } from './play';

afterEach(endGame);

const { RED_DOT_TYPE: Dot, PROP_ID } = pb;

/**
 * Opens the choice, takes the first item and confirms it. The forest tests do this before their
 * first draw.
 */
async function chooseGrandReward(game: Game): Promise<void> {
  for (const target of ['选择大奖', 'bonusPropItemView', 'confirmNode']) await game.tap(target, 0);
}

it("the games' red dots go out when there is no ticket left, and count for their icons", async () => {
  const game = await enterWithActivities();
  for (const [form, { ticket, dots }, own] of [
    ['ActivityMagicLotteryView', festivals.magicLottery, Dot.RED_DOT_TYPE_MAGIC_LOTTERY],
    ['ActivityLuckyTurnTableView', festivals.luckyTurntable, Dot.RED_DOT_TYPE_LUCKY_TURNTABLE_LOTTERY],
  ] as const) {
    await openGame(game, form);
    const lit = [await dot(own), await dot(dots.icon)];
    await game.close();
    await setStock(game, ticket, 0);
    await openGame(game, form);
    // The icon's count must fall by exactly the one dot that went out: if it was 3 with a ticket,
    // it must be 2 without.
    expect(lit, form).toEqual([1, (await dot(dots.icon)) + 1]);
    expect(await dot(own), form).toBe(0);
    await game.close();
  }

  await openGame(game, 'ActivityLuckyTurnTableView');
  await setStock(game, lotteries.turntable.ticket, 1);
  // The dot also comes back: a single ticket lights it again while the view is open.
  expect(await dot(Dot.RED_DOT_TYPE_LUCKY_TURNTABLE_LOTTERY)).toBe(1);
  await game.close();

  // The wish wheel's red dot goes out with the first visit.
  expect(await dot(Dot.RED_DOT_TYPE_QIXI_LOTTERY)).toBe(1);
  await openGame(game, 'ActivityQiXiView');
  await game.close();
  expect(await dot(Dot.RED_DOT_TYPE_QIXI_LOTTERY)).toBe(0);
});

it('the forest draws no more after its last round', async () => {
  // Puts the player into the last round, one level beyond the number of floors, so that the one
  // draw below finishes the climb.
  const before = (player: Player) => {
    const { ScheduleID } = player.activities.get({ ActivityType: lotteries.forest.type });
    Object.assign(player.part(ForestClimb, ScheduleID), { round: FOREST_ROUNDS, level: forestFloors.length + 1 });
  };
  const game = await enterWithActivities({ before });
  await openGame(game, 'EnergyForestLotteryView');
  await chooseGrandReward(game);
  await game.tap('抽1次');
  await takeRewards(game);
  await game.run(1);
  game.peer.nextDay(-1);
  await game.run(5);
  // Even after the change of day, no free draw may be offered once the last round is over.
  expect(game.sees('本次免费')).toBe(false);
  // Collects from here on, so the draw made above isn't in it. The next tap must be answered with
  // the message alone, without a request.
  const sent = requestsTo(game);
  await game.tap('抽1次');
  await game.read('最后一轮已抽完');
  expect(sent).not.toContain(pb.EnergyForestLotteryReq.typeName);
});

it('the wish wheel skips its announcements and its turn, and still stands on what was drawn', async () => {
  const game = await enterWithActivities();
  // Three winners, so that two can be announced and one is left over to show that skipping works.
  const TopOneList = game.player.server.simulatedPlayers.slice(0, 3).map(({ brief }) => ({ User: brief, Round: 1, Time: game.player.now }));
  game.peer.controls.on(pb.GetWishLotteryInfoReq, { reply: { TopOneList } });
  const view = await game.open('ActivityQiXiView');
  const announced = async (): Promise<string[]> => {
    await game.run(2);
    return game.texts('ActivityQiXiAutoLeaderView');
  };
  expect(await announced()).toContain(TopOneList[0].User.Name);
  await game.close();
  // Closing the first announcement brings up the second, so they come one after the other.
  expect(await announced()).toContain(TopOneList[1].User.Name);
  // With the toggle set, closing the second must not open the third, which is still waiting.
  await game.tap('ActivityQiXiAutoLeaderView/isSkipAnimationToggle');
  await game.close();
  await game.run(1);
  expect(game.isOpen('ActivityQiXiAutoLeaderView')).toBe(false);

  await game.tap(view.effect.isSkipAnimationToggle);
  rig(game, lotteries.wishes, 4);
  await game.press('抽1次');
  expect(await suspense(game)).toBeLessThan(0.5);
  // Skipping the turn must not lose its result: the wheel stands at the angle of index 4, the
  // prize that was rigged. The sign is negative because the wheel turns against the layout's angle
  // to bring that prize to the pointer.
  expect(view.effect.wheel.rotatePanelNode.angle).toBe(-view.rotateLayout.getAngleByIndex(4));
  await takeRewards(game);
  expectSameStock(game);
});

it('without a pack to offer, the capsules show the other ways to a ticket', async () => {
  const { members, ticket } = festivals.magicLottery;
  const game = await enterWithActivities();
  await setStock(game, ticket, 0);
  await openGame(game, 'ActivityMagicLotteryView');
  const soldOut = () =>
    game.peer.controls.on(pb.GetMultiPackInfoReq, { reply: { MultiPackInfo: { ItemInfos: [{ index: 2, PaymentTimes: 50 }] } } });
  // The pack can be missing for two reasons: it is bought out, or its activity has ended. Both
  // must lead to the list of other ways instead of the purchase dialog.
  for (const happen of [soldOut, () => endActivities(game, members.pack)]) {
    await happen();
    await game.tap('lotteryNode');
    await game.read('不足');
    expect([game.isOpen('BlackMarketBuyConfirmView'), game.isOpen('CommonGetWayView')]).toEqual([false, true]);
    await game.close();
    await game.run(3);
  }
});

it("the turntable's video gives its reward, and doesn't turn the wheel", async () => {
  const game = await enterWithActivities();
  await openGame(game, 'ActivityLuckyTurnTableView');
  const sent = requestsTo(game);
  await game.tap('看视频');
  await takeRewards(game);
  // The video's reward must come without a draw request, or the wheel would have turned for it.
  expect(sent).not.toContain(pb.LuckyTurntableLotteryReq.typeName);
  expectSameStock(game);
});

it("a player who can't pay the tower is led to its ticket, or to the shop where it costs gems", async () => {
  const game = await enterWithActivities();
  await setStock(game, lotteries.tower.ticket, 0);
  await openGame(game, 'CrazyLotteryView');
  await game.tap('payBtn');
  expect(game.isOpen('CommonGetWayView')).toBe(true);
  await game.close();

  const { Data } = (await import('#activities/lotteries/crazy/CrazyLotteryActivityModule')).CrazyLotteryActivityModule.Instance;
  const { firstOf } = await import('#activities/lotteries/common/loots');
  // Replaces the ticket price with 1,000,000 gems, which the player can't pay, so the same button
  // now has to lead to the shop.
  vi.spyOn(Data.CrazyLotteryInfo, 'getPropCost').mockReturnValue(firstOf([new pb.Loot({ PropID: PROP_ID.PROP_ID_GEM, Value: 1e6 })]));
  await game.tap('payBtn');
  await game.until(() => game.isOpen('ShopView'));
});

it('each game plays the sounds of its draw', async () => {
  const game = await enterWithActivities();
  const { AudioManager } = await import('#framework/audio/AudioManager');
  const played = vi.spyOn(AudioManager.Instance, 'playSoundWithPath');
  for (const [form, lottery, button, nth, sounds] of [
    ['DragonBoatFestivalLotteryView', lotteries.boxes, 'cells', 5, ['DRAGON_BOAT_BOX_OPEN']],
    ['EnergyForestLotteryView', lotteries.forest, 'singleDrawNode', 0, ['CHAMBER_LIGHT_ANIMATE', 'COMMON_REWARD_UNLOCK']],
    [
      'ActivityQiXiView',
      lotteries.wishes,
      'lotteryOnceNode',
      0,
      ['LOTTERY_WHEEL_SPIN_02', 'LOTTERY_POINTER_COLLIDE', 'LOTTERY_REWARD_BLING'],
    ],
    ['ActivityLuckyTurnTableView', lotteries.turntable, 'lotteryNode', 0, ['LOTTERY_WHEEL_SPIN_01', 'CHAMBER_LIGHT_ANIMATE']],
    ['CrazyLotteryView', lotteries.tower, 'payBtn', 0, ['CHAMBER_LIGHT_ANIMATE', 'COMMON_REWARD_UNLOCK', 'COMMON_REWARD_SHOW']],
    ['ActivityMagicLotteryView', lotteries.capsules, 'lotteryNode', 0, ['LOTTERY_DRAW_EGG']],
  ] as const) {
    await openGame(game, form);
    if (lottery === lotteries.forest) await chooseGrandReward(game);
    // Drops the sounds of opening the view and choosing the grand reward, so that only those of
    // the draw are compared.
    played.mockClear();
    rig(game, lottery, 4);
    await game.tap(button, nth);
    // The tower is given five seconds to play its sounds; the other games go on until their
    // rewards are taken.
    await (lottery === lotteries.tower ? game.run(5) : takeRewards(game));
    // The expected sounds must be among those played; others may be mixed in, and their order
    // isn't checked. `form` names the failing game.
    expect(
      played.mock.calls.map(([path]) => path),
      form,
    ).toEqual(expect.arrayContaining(sounds.map(name => AudioNames[name])));
    await game.run(1);
    if (lottery !== lotteries.capsules) await game.close();
  }
});

/*
 * Plays the sign-in pages and the holiday boards, and checks that a day's reward is paid once and
 * that badges go out when nothing is left to claim. Tests claim through the client and compare the
 * result with counts taken beforehand. Days pass in two ways: the clock is shifted and the player
 * enters again, or nextDay changes the day under an open game. Refused or slow answers are
 * scripted on the peer.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { attend } from '#peer/rules/attendance';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned, payCash } from '../shop/play';
import { choosePage, claim, comeBack, emptyBoard, isLit } from './play';

const { ACTIVITY_TYPE: T, PROP_ID, ERR_CODE } = pb;
const coins = (game: Game): number => owned(game, PROP_ID.PROP_ID_COIN);

afterEach(endGame);

async function openDaily(): Promise<Game> {
  const game = await enterWithActivities();
  await game.tap('福利');
  await game.read('第7天');
  return game;
}

it('the daily reward is had once for free and once more after a purchase, and a second purchase adds nothing', async () => {
  const game = await openDaily();
  const before = coins(game);
  await claim(game, '第1天');
  expect(game.all('oneMoreObj')).toHaveLength(1);
  // Needs the shop open on its gem page. The rewards must be dismissed first, because the last
  // close is meant for the shop and uncovers the sign-in page.
  const buy = async (): Promise<void> => {
    await game.tap('6 元');
    await payCash(game);
    await closeRewards(game);
    await game.close();
  };
  await game.tap('signBtn');
  await game.tap('确认');
  await game.until(() => game.isOpen('ShopView'));
  await game.close();
  await game.open('ShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM);
  await buy();
  await claim(game, 'signBtn');
  expect(coins(game) - before).toBe(2000);
  await game.open('ShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM);
  await buy();
  await game.tap('明日再来');
  await game.read('奖励已领取');
});

it("the daily page that is open at midnight offers the new day's free claim", async () => {
  const game = await openDaily();
  await claim(game, 'signBtn');
  expect(game.all('再领一次').length > 0).toBe(true);
  // The page stays open across midnight and nothing reopens it, so the claim button has to change
  // by itself.
  game.peer.nextDay(20);
  await game.run(30);
  expect([game.all('再领一次').length > 0, isLit(game, Dot.RED_DOT_TYPE_DAILY_SIGN_TAB)]).toEqual([false, true]);
  await claim(game, '第2天');
  expect(game.all('greenLightObj')).toHaveLength(1);
});

it('one claim takes all counted days; the coins end, the heroes go on to their next round', async () => {
  let game = await enterWithActivities();
  const { player, peer } = game;
  for (let day = 0; day < 10; day++) {
    // The clock moves before the attendance is counted, once per pass; otherwise the ten calls
    // would fall on one day.
    peer.controls.clockOffset += 86_400_000;
    for (const ActivityType of [T.ACTIVITY_TYPE_SIGN_COIN, T.ACTIVITY_TYPE_SIGN_HERO])
      attend(player, player.activities.get({ ActivityType }));
  }
  game = await comeBack(game, 0);
  await game.tap('活动');
  await claim(game, 'signNode');
  expect(game.sees('明日再来')).toBe(true);
  await choosePage(game, T.ACTIVITY_TYPE_SIGN_COIN);
  const before = coins(game);
  await claim(game, '第12天');
  expect([coins(game) - before, game.sees('已全部领取')]).toEqual([76_500, true]);

  game = await comeBack(game, 1);
  await game.tap('活动');
  await choosePage(game, T.ACTIVITY_TYPE_SIGN_HERO);
  // One day to claim and none marked as claimed: the heroes have begun a new round, while the
  // coins had ended.
  expect([game.all('canClaimNode').length, game.all('hasClaimNode').length]).toEqual([1, 0]);
});

it('a day whose claim is refused or pressed twice stays as it is, and is paid once', async () => {
  const game = await enterWithActivities();
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  await game.tap('签到');
  game.peer.controls.on(pb.GetNoviceSignRewardReq, { code: ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('第1天');
  await game.run(1);
  expect(game.all('spineNode')).toHaveLength(2);
  game.peer.controls.on(pb.GetNoviceSignRewardReq, { delay: 2000 });
  // A second request would be refused, and the refusal shown.
  await game.tap('第1天');
  // Less than the two seconds that the answer takes, so the press on propIcon comes while the
  // first request is still on its way. The 100 gems below show that the day was paid once.
  await game.run(0.6);
  await game.tap('propIcon', 0);
  await closeRewards(game);
  expect([owned(game, PROP_ID.PROP_ID_GEM) - gems, game.all('spineNode').length]).toEqual([100, 1]);
  await game.tap('第1天');
  await game.read('珍贵的绿色钻石');
});

it("the newcomers' sign-in stays when its days couldn't be fetched", async () => {
  // The refusal is scripted before the client enters, so it starts without the days. The failure
  // must neither remove the icon nor stick: the second opening shows the seventh day.
  const game = await enterWithActivities({
    before: (_, peer) => peer.controls.on(pb.GetNoviceSignInfoReq, { code: ERR_CODE.ERR_CODE_NOT_ALLOWED }, 2),
  });
  await game.tap('签到');
  await game.close();
  await game.tap('签到');
  await game.read('第7天');
});

it("an event's days are claimed in any order, and its badge goes with the last", async () => {
  const game = await enterWithActivities();
  const callbackFunc = vi.fn();
  await game.open('CommonSevenDaySignView', { activityType: T.ACTIVITY_TYPE_QIXI_SIGN, callbackFunc });
  await claim(game, '第2天');
  // Day 1 is still unclaimed after day 2 was taken, so the badge stays. The dragon boat's sign-in
  // has a badge of its own, which must not go out with this one.
  expect(isLit(game, Dot.RED_DOT_TYPE_QIXI_SIGN)).toBe(true);
  await claim(game, '第1天');
  expect([isLit(game, Dot.RED_DOT_TYPE_QIXI_SIGN), isLit(game, Dot.RED_DOT_TYPE_DRAGON_BOAT_SIGN)]).toEqual([false, true]);
  expect(owned(game, PROP_ID.PROP_ID_QIXI_LOTTERY)).toBe(game.player.count(PROP_ID.PROP_ID_QIXI_LOTTERY));
  await game.close();
  expect(callbackFunc).toHaveBeenCalledOnce();
});

it('the activity centre is lit by rewards of its own holiday, not by those of the dragon boat', async () => {
  const game = await enterWithActivities();
  const { RedDotModule } = game.client.services;
  const centre = [Dot.RED_DOT_TYPE_ACTIVITY_CENTER_ICON, Dot.RED_DOT_TYPE_HOLIDAY] as const;
  const others = [
    Dot.RED_DOT_TYPE_DAILY_SAVING_TAB,
    Dot.RED_DOT_TYPE_SIGN_REWARD_ACT_COIN,
    Dot.RED_DOT_TYPE_SIGN_REWARD_ACT_HERO,
    Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE,
  ];
  // Puts out the badges of other activities before each reading, so that they can't be what lights
  // the centre. The result holds the centre's icon, the holiday and the dragon boat, in that
  // order.
  const calls = () => {
    for (const dot of others) RedDotModule.cleanRedDot(dot);
    return [...centre, Dot.RED_DOT_TYPE_DRAGON_BOAT_HAPPY_DAY].map(dot => isLit(game, dot));
  };
  expect(calls()).toEqual([true, true, true]);

  await game.open('DragonBoatHolidayView', T.ACTIVITY_TYPE_DRAGON_BOAT_HAPPY_DAY);
  await emptyBoard(game);
  await game.close();
  expect(calls()).toEqual([true, true, false]);
  // This report finishes no dragon boat task, so that badge stays dark; the 200 kills further down
  // light it.
  game.player.did(pb.TASK_TYPE.TASK_TYPE_KILL_MONSTER);
  await game.run(2);
  expect(calls()).toEqual([true, true, false]);

  game.player.did(pb.TASK_TYPE.TASK_TYPE_KILL_MONSTER, { amount: 200 });
  await game.run(2);
  expect(calls()).toEqual([true, true, true]);
  await game.open('ActivityCenterMainView');
  await choosePage(game, T.ACTIVITY_TYPE_HOLIDAY_TASK);
  await emptyBoard(game);
  await game.close();
  // The dragon boat still has something to claim here, and neither the centre nor the holiday may
  // be lit by it.
  expect(calls()).toEqual([false, false, true]);
  game.player.did(pb.TASK_TYPE.TASK_TYPE_KILL_ELITE_MONSTER, { amount: 7 });
  await game.run(2);
  expect(calls()).toEqual([true, true, true]);
  await game.open('ActivityCenterMainView');
  await choosePage(game, T.ACTIVITY_TYPE_HOLIDAY_TASK);
  await emptyBoard(game);
  await game.close();

  // The dot that the dragon boat shares with the holiday is lit already: the new day lights the centre all the same.
  game.peer.nextDay(20);
  await game.run(30);
  expect(calls()).toEqual([true, true, true]);
});

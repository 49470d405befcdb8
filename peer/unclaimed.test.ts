/*
 * Checks that rewards which players have paid for or earned, but not claimed, reach them by mail
 * after an activity ends. Two tables describe the activities: one those with offers and recharges,
 * the other those whose rewards are earned by taking part. The tests that go through them use two
 * settled players of one peer, Ann and Bob: one claims during the run, the other doesn't, and
 * moving the peer's clock past the end brings the letters. The last test follows a repeating
 * activity over several runs.
 */
import { expect, it } from 'vitest';
import { festivals } from '#activities/collection/festivals';
import { groupPacks, piggyBank } from '#content/cards/offers';
import { clips, coins, gems, item, meat } from '#content/items/loots';
import { floorChests } from '#content/lotteries/boxes';
import { forestStages } from '#content/lotteries/forest';
import { heroes } from '#content/world';
import type { MessageClass, Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { LotteryDice } from './lotteries/draws';
import { Peer } from './Peer';
import { createOrder, deliverOrder, markPaid } from './rules/purchases';
import { row, rows } from './tables';

const { ACTIVITY_TYPE: T, PROP_ID } = pb;
const HOUR = 3600;
const DAY = 86_400;

interface Offer {
  type: pb.ACTIVITY_TYPE;
  /**
   * Without it, `buyers` pays for purchase 1002 instead.
   */
  PurchaseID?: number;
  /** Id of the item that raises the activity's level. */
  points?: number;
  /**
   * The class of the claiming request, and a function that fills its fields from the current run,
   * whose IDs are known only once a peer is open.
   */
  claim: [MessageClass<object>, (run: pb.ActivityInfo) => object];
}
/**
 * The keys are more than test names: `letters` looks for mail titled with the key and 奖励, so a key
 * must match the name in the title exactly. Most IDs are taken from the content, so that they
 * follow its changes.
 */
const offers: Record<string, Offer> = {
  龙舟基金: {
    type: festivals.dragonBoat.members.fund,
    PurchaseID: row('UniversalFundPurchase', { ActivityID: festivals.dragonBoat.members.fund }).PurchaseID,
    points: festivals.dragonBoat.score,
    claim: [pb.UniversalFundRewardReq, ({ ActivityID }) => ({ ActivityID })],
  },
  神殿基金: {
    type: T.ACTIVITY_TYPE_HAVOC_TEMPLE_FUND,
    PurchaseID: rows('HavocTempleActivtyFundPurchase')[0].PurchaseId,
    points: rows('HavocTempleActivtyFundList').at(-1)!.SpendLoot[0].PropID,
    claim: [pb.GetHavocTempleFundActivityRewardReq, () => ({})],
  },
  冒险宝藏: {
    type: T.ACTIVITY_TYPE_ADVENTURE_TREASURE,
    PurchaseID: rows('AdventureTreasurePurchase')[0].PurchaseId,
    points: PROP_ID.PROP_ID_ADVENTURE_BADGE,
    claim: [pb.GetAdventureTreasureActivityRewardReq, () => ({})],
  },
  英雄补给: {
    type: T.ACTIVITY_TYPE_HERO_SUPPLY,
    PurchaseID: rows('HeroSupplyPurchase')[0].PurchaseId,
    claim: [pb.GetHeroSupplyInfoRewardReq, () => ({})],
  },
  金猪存钱罐: { type: T.ACTIVITY_TYPE_PIGGY_BANK, PurchaseID: piggyBank.stages[0].id, claim: [pb.GetPiggyBankRewardReq, () => ({})] },
  拼团礼包: {
    type: T.ACTIVITY_TYPE_GROUP_GIFT_PACK,
    PurchaseID: groupPacks[0].id,
    claim: [pb.GetGroupPackStageRewardReq, ({ ActivityID }) => ({ ActivityID, Index: 2 })],
  },
  每日储蓄: { type: T.ACTIVITY_TYPE_DAILY_SAVING, claim: [pb.GetDailySavingActivityRewardReq, () => ({ Day: 1 })] },
  累计充值: {
    type: T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL,
    claim: [pb.GetAccumulatedRechargeActivityRewardReq, ({ ScheduleID }) => ({ ScheduleID, TaskID: 1 })],
  },
};

/**
 * Takes an order through its three states directly, without requests. The order must exist before
 * it is paid, and be paid before it is delivered.
 */
function pay({ player }: Caller, PurchaseID: number): void {
  const order = createOrder(player, PurchaseID);
  markPaid(player, order);
  deliverOrder(player, order);
}
/**
 * Asks the server for the mail, so this is itself a request by the caller, and keeps only the
 * letters about the named activity.
 */
const letters = (caller: Caller, name: string) =>
  caller.ask(pb.GetMailInfoListReq).MailRecordInfos.filter(({ Title }) => Title === `${name}奖励`);

/**
 * Opens a peer on which Ann and Bob have both bought the offer and, if it has levels, hold the
 * same 250 points. Neither has claimed yet, so any later difference between them comes from the
 * test. `run` is read from Ann, but used for both.
 */
async function buyers(offer: Offer) {
  const peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  const [ann, bob] = ['Ann', 'Bob'].map(name => new Caller(peer, 'settled', name));
  const run = ann.player.activities.get({ ActivityType: offer.type });
  for (const caller of [ann, bob]) {
    // Purchase 1002 costs exactly the first recharge reward's target.
    pay(caller, offer.PurchaseID ?? 1002);
    if (offer.points) caller.player.give({ PropID: offer.points, Value: 250 });
  }
  // Game times are in seconds, the offset in milliseconds: a target one hour ahead adds 3,600,000.
  // The distance is measured from the present game time, so calls can follow each other.
  const passTo = (time: number): void => void (peer.controls.clockOffset += 1000 * (time - ann.player.now));
  // The replies are of different classes, but the tests need only their `Rewards`. The cast names
  // one of these classes to stand for all.
  const claim = (caller: Caller) =>
    (caller.ask(offer.claim[0], offer.claim[1](run)) as pb.UniversalFundRewardRsp).Rewards.flatMap(({ PropInfos }) => PropInfos);
  return { peer, ann, bob, run, passTo, claim };
}

it.each(Object.entries(offers))(
  '%s: what was paid for and reached, but not claimed, comes by mail after the end, once',
  async (name, offer) => {
    const { ann, bob, run, passTo, claim } = await buyers(offer);
    passTo(run.EndTime - HOUR);
    // What Bob gets shortly before the end is the measure for Ann's letter, so no amounts need to
    // be written down here.
    const claimed = claim(bob);
    expect([claimed.length > 0, letters(ann, name)]).toEqual([true, []]);
    passTo(run.EndTime + HOUR);
    // Ann comes twice: a second letter after her second request would show that the reward is sent
    // more than once.
    for (const caller of [ann, bob, ann]) caller.ask(pb.HeartBeatReq);
    const amounts = letters(ann, name).flatMap(({ Loots }) => Loots.map(({ PropID, Value }) => [PropID, Value]));
    // A letter states amounts as `Value`, a reply as `DeltaCount`. Sorting both lists makes their
    // order irrelevant.
    expect(amounts.sort()).toEqual(claimed.map(({ PropID, DeltaCount }) => [PropID, DeltaCount]).sort());
    expect([letters(ann, name).length, letters(bob, name).length]).toEqual([1, 0]);
  },
);

it.each([
  ['龙舟基金', 21],
  ['冒险宝藏', 40],
])(
  '%s: who stays away until the next run has begun gets what was left of his half, and begins it without old points',
  async (name, days) => {
    const offer = offers[name];
    const { peer, ann, bob, run, passTo, claim } = await buyers(offer);
    claim(ann);
    // Ann has claimed at 250 points, Bob nothing. Both now reach 650, so Ann is owed only what
    // lies above her claim, and Bob everything.
    for (const { player } of [ann, bob]) player.give({ PropID: offer.points, Value: 400 });
    // Goes straight into the next run without any request in between, so the old run must be
    // settled and the new one begun at the same time. For the treasure, day 40 lies in the run
    // from day 30 to day 60.
    passTo(run.StartTime + days * DAY);
    // Ann logs in anew, as someone who was away would.
    const back = new Caller(peer);
    const [half, all] = [back, bob].map(caller => letters(caller, name).flatMap(({ Loots }) => Loots));
    const gems = (loots: pb.Loot[]): number => loots.find(({ PropID }) => PropID === PROP_ID.PROP_ID_GEM)?.Value ?? 0;
    expect([gems(half) > 0, gems(half) < gems(all)]).toEqual([true, true]);
    const next = back.player.activities.get({ ActivityType: offer.type });
    // In the new run, Ann has neither points nor anything to claim, although she had paid for the
    // old one.
    expect([next.StartTime > run.StartTime, back.player.count(offer.points!), claim(back)]).toEqual([true, 0, []]);
  },
);

const { dragonBoat, energyForest, crazyLottery } = festivals;
/**
 * Queues the indexes to be drawn, so that the result doesn't depend on chance. The dice are a part
 * with the lottery's activity type as its key, so each lottery has its own.
 */
const rig = ({ player }: Caller, { lottery }: (typeof dragonBoat)['members'], ...indexes: number[]) =>
  player.part(LotteryDice, lottery).rigged.push(...indexes);
const takeTasks = (ActivityType: pb.ACTIVITY_TYPE) => (caller: Caller) => caller.ask(pb.UniversalTaskRewardReq, { ActivityType });

/**
 * An activity whose rewards are earned. `earn` brings a player to the point where something can be
 * claimed, `claim` takes exactly that, and `owed` lists what must come by mail if `claim` is left
 * out.
 */
interface Gain {
  type: pb.ACTIVITY_TYPE;
  earn(caller: Caller): void;
  claim(caller: Caller): unknown;
  owed: Plain<pb.Loot>[];
}
const gains: Record<string, Gain> = {
  龙舟夺宝: {
    type: dragonBoat.members.lottery,
    // One rigged draw opens the way to the next floor. The chest for reaching floor 2 is then due,
    // the first in the list.
    earn(caller) {
      rig(caller, dragonBoat.members, 0);
      caller.ask(pb.DragonBoatLotteryPlayReq, { BoxIndex: 1 });
      caller.ask(pb.DragonBoatLotteryNextFloorReq);
    },
    claim: caller => caller.ask(pb.DragonBoatLotteryFloorRewardReq, { Floor: 2 }),
    owed: floorChests[0].Rewards,
  },
  森林寻宝: {
    type: energyForest.members.lottery,
    earn(caller) {
      caller.player.give({ PropID: energyForest.ticket, Value: 500 });
      caller.ask(pb.ChooseEnergyForestGrandRewardReq, { Index: 1 });
      // The condition itself plays, so the body is empty. It ends with the first reply that is no
      // longer in round 1, for which the 500 tickets have to suffice.
      while (caller.ask(pb.EnergyForestLotteryReq).RoundInfo?.CurRoundInfo?.CurRound === 1);
    },
    claim: caller => caller.ask(pb.GetEnergyForestStageRewardReq, { StageID: 1 }),
    owed: forestStages[0].Loot,
  },
  狂欢夺宝: {
    type: crazyLottery.members.lottery,
    earn(caller) {
      rig(caller, crazyLottery.members, 4);
      caller.ask(pb.CrazyLotteryPlayReq);
    },
    claim: caller => caller.ask(pb.CrazyLotteryRewardReq, { RewardIndexs: [0] }),
    owed: [coins(10_000)],
  },
  龙舟任务: {
    type: dragonBoat.members.task,
    // Reports 20 draws as task progress without playing them, which would leave rewards of the
    // lottery itself.
    earn: ({ player }) => player.did(pb.TASK_TYPE.TASK_TYPE_DRAGON_BOAT_LOTTERY_NUM, { amount: 20 }),
    claim: takeTasks(dragonBoat.members.task),
    owed: [item(dragonBoat.ticket, 3), gems(100)],
  },
  神殿任务: {
    type: T.ACTIVITY_TYPE_HAVOC_TEMPLE_TASK,
    earn: ({ player }) => player.did(pb.TASK_TYPE.TASK_TYPE_CHALLENGE_HAVOC_TEMPLE, { amount: 10 }),
    claim: caller => caller.ask(pb.GetHavocTempleTaskRewardReq),
    owed: [gems(100)],
  },
  // Settled players attended the day before, too.
  龙舟签到: {
    type: dragonBoat.members.sign,
    earn: () => {},
    // `owed` is the sum of both days.
    claim(caller) {
      for (const Day of [1, 2]) caller.ask(pb.GetHolidaySignRewardReq, { ActivityID: dragonBoat.members.sign, Day });
    },
    owed: [item(dragonBoat.ticket, 2), gems(50)],
  },
  七日签到: {
    type: T.ACTIVITY_TYPE_NOVICE_SIGN,
    // Day 1 is taken by both players here, so that a letter may hold day 2 only. A letter that
    // ignored earlier claims would show both.
    earn: caller => caller.ask(pb.GetNoviceSignRewardReq, { Day: 1 }),
    claim: caller => caller.ask(pb.GetNoviceSignRewardReq, { Day: 2 }),
    owed: [clips(heroes.priest, 10)],
  },
  金币签到: {
    type: T.ACTIVITY_TYPE_SIGN_COIN,
    earn: () => {},
    claim: caller => caller.ask(pb.SignRewardActRewardReq, { ActivityID: T.ACTIVITY_TYPE_SIGN_COIN }),
    owed: [coins(2500)],
  },
  // Two logins, sixty monsters and an elite one bring the 40 points for the first chest.
  七日欢庆: {
    type: T.ACTIVITY_TYPE_HOLIDAY_TASK,
    earn({ player }) {
      player.did(pb.TASK_TYPE.TASK_TYPE_KILL_MONSTER, { amount: 60 });
      player.did(pb.TASK_TYPE.TASK_TYPE_KILL_ELITE_MONSTER);
    },
    // The tasks come before the chest, since its points are gained from them. The IDs of all
    // listed tasks are sent, whether finished or not.
    claim(caller) {
      const ActivityID = T.ACTIVITY_TYPE_HOLIDAY_TASK;
      const { Tasks } = caller.ask(pb.GetHolidayTaskActInfoReq, { ActivityID });
      caller.ask(pb.HolidayTaskActRewardReq, { ActivityID, TaskIDList: Tasks.map(({ TaskID }) => TaskID) });
      caller.ask(pb.HolidayTaskActStageRewardReq, { ActivityID });
    },
    owed: [gems(40), meat(200), coins(6000)],
  },
};

it.each(Object.entries(gains))('%s: what was earned but not taken comes by mail after the end, once', async (name, gain) => {
  const peer = await Peer.open({ trafficKey: '0123456789abcdef' });
  const [ann, bob] = ['Ann', 'Bob'].map(id => new Caller(peer, 'settled', id));
  const run = ann.player.activities.get({ ActivityType: gain.type });
  for (const caller of [ann, bob]) gain.earn(caller);
  // Only Bob claims, while the activity still runs. He must therefore get no letter at all.
  gain.claim(bob);
  peer.controls.clockOffset += 1000 * (run.EndTime + HOUR - ann.player.now);
  for (const caller of [ann, bob, ann]) caller.ask(pb.HeartBeatReq);
  const amounts = (loots: readonly Plain<pb.Loot>[]) => loots.map(({ PropID, Value }) => [PropID, Value]).sort();
  // Compares a list of letters, not just their contents: a second letter to Ann would add an
  // element and fail.
  expect(letters(ann, name).map(({ Loots }) => amounts(Loots))).toEqual([amounts(gain.owed)]);
  expect(letters(bob, name)).toEqual([]);
});

it('the treasure goes on with every 30 days, but not against the operator', async () => {
  const { ann, run, passTo } = await buyers(offers.冒险宝藏);
  const { activities } = ann.player;
  const isRunning = (): boolean => !!activities.find({ ActivityType: run.ActivityType });
  // Moves to one hour after the given day of the first run and sends a request, so that the peer
  // can bring the activities up to date before they are looked at.
  const after = (days: number): boolean => {
    passTo(run.StartTime + days * DAY + HOUR);
    ann.ask(pb.HeartBeatReq);
    return isRunning();
  };
  ann.ask(pb.GetActivityInfoListReq);
  // Ends the run early, as an operator would. It must stay ended until its 30 days are over.
  activities.end(run.ActivityType);
  // The days must ascend, since the clock is moved on from one to the next. Day 29 still belongs
  // to the ended run; day 30 begins another.
  const runsAfter = Object.fromEntries([29, 30, 89, 90, 400].map(days => [days, after(days)]));
  expect(runsAfter).toEqual({ 29: false, 30: true, 89: true, 90: true, 400: true });
  const told = ann.pushes(pb.BroadcastActivityInfo).flatMap(({ ActivityInfos }) => ActivityInfos);
  // Five fits one message for the ending and one for each new run that is met: those begun on days
  // 30, 60, 90 and 390, seen on days 30, 89, 90 and 400. Runs that passed unseen in between add
  // none.
  expect(told.filter(({ ActivityType }) => ActivityType === run.ActivityType)).toHaveLength(5);
});

/*
 * Sends requests straight to a peer, without a client or screen. A Caller asks on behalf of one
 * account, and its player is used to cause events and to read the outcome. Answers are judged by
 * their code, where 0 means success. Each test opens its own peer, so limits, days and letters
 * don't carry over.
 */
import { expect, it } from 'vitest';
import { festivals } from '#activities/collection/festivals';
import { modeEvents } from '#activities/themed/modes/modeEvents';
import { goods } from '#content/items/items';
import { Caller } from '#peer/Caller';
import { Peer } from '#peer/Peer';
import { Mailbox } from '#peer/rules/Mailbox';
import { pb } from '#protocol/pb';

const { ERR_CODE: Code, AVAILABLE_TYPE: State, TASK_TYPE } = pb;
const { members, ranks, ticket, score } = festivals.qiXi;

const openPeer = () => Peer.open({ trafficKey: '0123456789abcdef' });

it('pays a task once, a daily one anew each day, and counts nothing from before the run', async () => {
  const peer = await openPeer();
  const ann = new Caller(peer, 'settled');
  const asked = { ActivityType: members.task };
  // Names no task, so one request collects what is complete, and a second one finds nothing left.
  const claim = () => ann.ask(pb.UniversalTaskRewardReq, asked).Head?.Code;
  /** The states of two tasks: to spend 300 gems in a day, and 5000 in all. */
  const spending = () =>
    ann.ask(pb.GetUniversalActTaskInfoReq, asked).TaskItems.flatMap(one => ([4, 9].includes(one.TaskID) ? one.Available : []));
  const spend = (amount: number) => ann.player.did(TASK_TYPE.TASK_TYPE_CONSUME_PROP, { id: pb.PROP_ID.PROP_ID_GEM, amount });

  spending();
  // Completes both tasks at once, as 5000 covers the daily 300 as well as the total.
  spend(5000);
  expect([claim(), claim()]).toEqual([0, Code.ERR_NOT_CONDITION]);
  // The new day resets the daily task, while the total stays claimed.
  peer.nextDay();
  expect(spending()).toEqual([State.AVAILABLE_TYPE_UNABLE, State.AVAILABLE_TYPE_COMPLETE]);
  // Starting the activity again begins a new run, in which the 5000 gems spent earlier no longer
  // count for the total.
  ann.player.activities.start(members.task);
  expect(spending()).toEqual([State.AVAILABLE_TYPE_UNABLE, State.AVAILABLE_TYPE_UNABLE]);
});

it('refuses packs beyond their limit, without their video, and to a newcomer', async () => {
  const peer = await openPeer();
  const ann = new Caller(peer, 'settled');
  const bob = new Caller(peer, 'new');
  const { ScheduleID, ActivityType } = ann.player.activities.get({ ActivityType: members.pack });
  const take = (who: Caller, BuyNum: number) =>
    who.ask(pb.GetMultiPackFreeRewardReq, { ScheduleID, ActivityType, Index: 2, BuyNum }).Head?.Code;
  expect([take(ann, 30), take(ann, 30), take(bob, 1)]).toEqual([0, Code.ERR_CODE_LIMIT_REACHED, Code.ERR_CODE_ACTIVITY_NOT_OPEN]);
  // Read after the refusals, so a refused request that still paid out would show here.
  expect([ann.player.count(ticket), ann.player.count(pb.PROP_ID.PROP_ID_GEM)]).toEqual([80, 17_000]);

  const watch = (IsWatchedAd: boolean) => ann.ask(pb.GetHavocTemplePackFreeRewardReq, { Index: 2, BuyTimes: 1, IsWatchedAd }).Head?.Code;
  // The refusal without a video doesn't use up the limit, since the next request succeeds. The
  // third one exceeds it.
  expect([watch(false), watch(true), watch(true)]).toEqual([Code.ERR_CODE_AD_REWARD_NOT_CONDITION, 0, Code.ERR_CODE_LIMIT_REACHED]);
});

it("a second run begins without the first one's points, whose prize and levels are still sent", async () => {
  const ann = new Caller(await openPeer(), 'settled');
  const { player } = ann;
  const standing = () => [
    ann.ask(pb.GetRankInfoReq, { RankType: ranks.selfRank }).SelfRankInfo?.RankValue,
    ann.ask(pb.GetUniversalFundInfoReq, { ActivityID: members.fund }).CurCompleteLevel,
    ann.ask(pb.GetHavocTempleFundActivityInfoReq, {}).HavocTempleFundActivityInfo?.ActivityExpInfo?.Count,
  ];
  // Gives score and seals in equal amounts, so one call moves the board and both funds.
  const earn = (Value: number) => player.give([score, goods.templeSeal.id].map(PropID => ({ PropID, Value })));
  const former = player.part(Mailbox).mails.length;
  earn(50_000);
  expect(standing()).toEqual([50_000, 8, 50_000]);

  // Each activity ends before it starts anew. The end sends the letter for the old points, and the
  // start begins at zero, so the 10 points earned next stand alone.
  for (const type of [members.selfRank, members.fund, modeEvents.havocTemple.members.fund]) {
    player.activities.end(type, 0);
    player.activities.start(type);
  }
  earn(10);
  // New letters are at the front of the list, so cutting off the `former` last ones leaves those
  // of this test, newest first. That is why the titles run against the order of the loop. `former`
  // must not be 0, because slice(0, -0) is empty.
  const letters = player
    .part(Mailbox)
    .mails.slice(0, -former)
    .map(({ Title }) => Title);
  expect([standing(), letters]).toEqual([
    [10, 1, 10],
    ['神殿基金奖励', '七夕基金奖励', '活动排行奖励'],
  ]);
});

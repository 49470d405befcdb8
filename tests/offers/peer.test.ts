/*
 * Sends requests straight to the simulated server, without a game client, and checks the code of
 * each reply. The helpers share one player, whose purchases and choices carry over from call to
 * call, so the order of the calls is part of each check.
 */
import { expect, it } from 'vitest';
import { Caller } from '#peer/Caller';
import { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';

const { ERR_CODE: Code } = pb;

it('the peer refuses what is sold out, unpaid, unchosen or of another day', async () => {
  const ann = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }));
  const { ScheduleID, ActivityType } = ann.player.activities.get({ ActivityType: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HOT_SALE });
  const claim = (Index: number, BuyNum = 0) =>
    ann.ask(pb.GetMultiPackFreeRewardReq, { ScheduleID, ActivityType, Index, BuyNum }).Head?.Code;
  const order = (PurchaseID: number) => ann.ask(pb.CreatePurchaseOrderReq, { PurchaseID }).Head?.Code;
  const choose = (RewardIndex: number) =>
    ann.ask(pb.ChooseCustomGiftPackRewardReq, { Index: 1, ChooseInfos: [{ RewardIndex }] }).Head?.Code;
  const take = () => ann.ask(pb.GetCustomGiftPackFreeRewardReq, { Index: 1, BuyTimes: 1 }).Head?.Code;
  const limit = Code.ERR_CODE_LIMIT_REACHED;
  const bad = Code.ERR_CODE_SERVER_BAD_PARAM;

  // Elements are evaluated from left to right: the first claim uses up pack 1, and three pieces at
  // once exceed the limit of pack 2.
  expect([claim(1), claim(1), claim(2, 3), claim(3)]).toEqual([0, limit, limit, bad]);
  // Taking fails until a valid reward is chosen, and then works once.
  expect([take(), choose(9), choose(1), take(), take()]).toEqual([Code.ERR_NOT_CONDITION, bad, 0, 0, limit]);

  // The settled player is on the second day of the picks.
  const yesterdays = 2352;
  const all = 2360;
  const single = 2362;
  ann.player.give({ PropID: pb.PROP_ID.PROP_ID_PURPLE_DIAMOND, Value: 60 });
  expect([order(yesterdays), order(all)]).toEqual([Code.ERR_CODE_ACTIVITY_NOT_OPEN, 0]);
  ann.ask(pb.VoucherPurchaseReq, { PurchaseID: single });
  // Buying one pick also closes the offer of all picks together, which could still be ordered
  // before.
  expect([order(single), order(all)]).toEqual([limit, limit]);
});

/*
 * Checks purchase limits and reward claims of the card offers by sending requests to a peer, as a
 * client would. Each case opens its own peer through richPlayer, so no purchase carries over to
 * another, and success is read from a reply code of 0.
 */
import { expect, it } from 'vitest';
import { groupPacks, monthCards, permanentCard, piggyBank } from '#content/cards/offers';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';

const { ACTIVITY_TYPE_GROUP_GIFT_PACK: ActivityType } = pb.ACTIVITY_TYPE;

async function richPlayer() {
  const ann = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }));
  ann.player.give({ PropID: pb.PROP_ID.PROP_ID_PURPLE_DIAMOND, Value: 100_000 });
  return { ann, buys: (PurchaseID: number): boolean => ann.ask(pb.VoucherPurchaseReq, { PurchaseID }).Head?.Code === 0 };
}

// The last column is the number of successes in four attempts, so the limit of the group pack used
// here can't be above 4 without failing the test.
it.each([
  ['a renewal of what was never bought', monthCards[0].id + 1, 0],
  ['a discount', monthCards[1].id + 2, 1],
  ['the permanent card', permanentCard.id, 1],
  ['the first piggy bank', piggyBank.stages[0].id, 1],
  ['a later piggy bank', piggyBank.stages[1].id, 0],
  ['a group pack', groupPacks[1].id, groupPacks[1].limit],
])('sells %s no more often than allowed', async (_, id, times) => {
  const { buys } = await richPlayer();
  expect([1, 2, 3, 4].filter(() => buys(id))).toHaveLength(times);
});

it('refuses claims that are not due, and second ones', async () => {
  const { ann, buys } = await richPlayer();
  const { ActivityID, ScheduleID } = ann.player.activities.get({ ActivityType });
  const stage = () => ann.ask(pb.GetGroupPackStageRewardReq, { ActivityID, Index: 2 });
  const gift = (Index: number) => ann.ask(pb.GetMultiPackFreeRewardReq, { ActivityType, ScheduleID, Index, BuyNum: 1 });
  const early = [stage(), gift(2), ann.ask(pb.GetPiggyBankRewardReq), ann.ask(pb.GetDailySavingActivityRewardReq, { Day: 1 })];
  expect(early.filter(reply => reply.Head?.Code === 0)).toEqual([]);

  buys(groupPacks[0].id);
  // The calls run in the order written: each reward is granted once and then refused. The stage
  // reward was refused before the purchase above.
  expect([stage(), stage(), gift(1), gift(1)].map(reply => reply.Head?.Code === 0)).toEqual([true, false, true, false]);
});

/*
 * Offers reward tiers for a player's payments, with one or more days of rewards each. The tier of
 * the first pack opens day by day after its purchase. The others open all their days at once when
 * the player's total payments reach the tier's amount. Claiming compares the open days with a
 * counter of claimed ones and pays out the difference.
 */
import { firstPack, firstPayTiers } from '#content/limited/packs';
import { pb } from '#protocol/pb';
import { dayCount } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { availability } from '../rules/attendance';
import { Payments } from '../rules/purchases';

const { ERR_CODE } = pb;
const ActivityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK;

type Tier = (typeof firstPayTiers)[number];

class FirstPurchase {
  /** Time of the purchase (Unix seconds); 0 if there was none. */
  boughtAt = 0;
}

const isBought = (tier: Tier): boolean => tier.type === pb.STARTER_PACK_TYPE.STARTER_PACK_TYPE_NORMAL;
/**
 * Holds how many days were claimed, not which ones. This works because days are claimed in order
 * from the first.
 */
const claimedDays = (player: Player, tier: Tier) => player.counter(`first pay ${tier.type}`);

/** Returns for how many days the tier's rewards can be claimed, including claimed ones. */
function openDays(player: Player, tier: Tier): number {
  if (!isBought(tier)) return player.part(Payments).total >= tier.cents ? tier.days.length : 0;
  const { boughtAt } = player.part(FirstPurchase);
  // The day count is capped at the length of the tier: with 3 days of rewards, a count of 2 opens
  // two days and a count of 9 opens three.
  return boughtAt ? Math.min(tier.days.length, dayCount(boughtAt, player.now)) : 0;
}

function describeTier(player: Player, tier: Tier) {
  const open = openDays(player, tier);
  const claimed = claimedDays(player, tier).value;
  return {
    StarterPackType: tier.type,
    PurchaseID: isBought(tier) ? firstPack.PurchaseID : 0,
    IsPay: open > 0,
    RechargeCount: tier.cents,
    StarterPackItemInfos: tier.days.map((loots, i) => ({ Day: i + 1, Available: availability(i < claimed, i < open), Loot: [...loots] })),
  };
}

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'permanent' });

  handlers.on(pb.GetStarterPackInfoReq, (_, { player }) => {
    // The reply has a separate field for the first tier, so the order of firstPayTiers matters.
    const [StarterPackInfo, ...StarterPackInfos] = firstPayTiers.map(tier => describeTier(player, tier));
    return { RechargeCount: player.part(Payments).total, StarterPackInfo, StarterPackInfos };
  });
  handlers.on(pb.GetStarterPackRewardReq, ({ StarterPackType }, { player }) => {
    player.activities.get({ ActivityType });
    const tier = firstPayTiers.find(({ type }) => type === StarterPackType) ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    const open = openDays(player, tier);
    const claimed = claimedDays(player, tier);
    // Missed days are paid together: with 1 claimed and 3 open, the slice contains days 2 and 3.
    // It is empty if nothing new has opened, and the request is refused.
    const due = tier.days.slice(claimed.value, open);
    ensure(due.length, ERR_CODE.ERR_NOT_CONDITION);
    claimed.value = open;
    return { Rewards: [player.give(due.flat())] };
  });
  handlers.sell((player, id) => {
    if (id !== firstPack.PurchaseID) return undefined;
    player.activities.get({ ActivityType });
    // The pack can be bought once. The check is made before the sale, and the time is recorded
    // when the returned function runs.
    ensure(!player.part(FirstPurchase).boughtAt, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    return () => {
      player.part(FirstPurchase).boughtAt = player.now;
      return {};
    };
  });
};

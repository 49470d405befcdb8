/*
 * Runs an event in which the buyers of a pack get extra rewards as its total number of purchases
 * grows. The total is shared by a league and kept per schedule, while counters of the player hold
 * what he bought and how many stages he claimed. Requests, sales, unclaimed rewards and the red
 * dot all work from the state that packOf calculates anew on each call. A sale raises the shared
 * and the personal number, and a stage claim then moves the player's counter forward.
 */
import { groupPacks } from '#content/cards/offers';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { leagueOf } from '../arena/seasons';
import { dayCount } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { answerMultiPack } from '../rules/packOffers';
import { row, rows } from '../tables';

const { ACTIVITY_TYPE_GROUP_GIFT_PACK: ActivityType } = pb.ACTIVITY_TYPE;
const { PACK_PAY_TYPE_FREE } = pb.PACK_PAY_TYPE;
/** Number of purchases of each pack per day by simulated players. */
const SOLD_A_DAY = 7;

/** Purchases of each pack on all servers of a league. Stored on the league's first server. */
class GroupPurchases {
  readonly byIndex = new Map<number, number>();
}

/** Returns a pack's state for a player. */
function packOf(player: Player, run: pb.ActivityInfo, pack: ConfigRow<'GroupPack'>) {
  const { ActivityID, Index, PurchaseID } = pack;
  const { byIndex } = leagueOf(player.server)[0].part(GroupPurchases, run.ScheduleID);
  // Days run from the later of the event's start and the player's creation. The end is capped at
  // the event's last second, so the simulated part of the total stops growing once the event is
  // over.
  const days = dayCount(Math.max(run.StartTime, player.createdAt), Math.min(player.now, run.EndTime - 1)) - 1;
  // With 20 sold in the content, 2 days and 5 real purchases, the total is 20 + 7 * 2 + 5 = 39.
  const count = (groupPacks.find(({ id }) => id === PurchaseID)?.sold ?? 0) + SOLD_A_DAY * days + (byIndex.get(Index) ?? 0);
  const [bought, claimed] = ['bought', 'claimed'].map(what => player.counter(`group pack ${run.ScheduleID} ${Index} ${what}`));
  const reached = rows('GroupPackStage').filter(one => one.ActivityID === ActivityID && one.Index === Index && one.NeedBuyCount <= count);
  // Stages are claimed in table order, so the claimed count is also the index of the first
  // unclaimed one: with 3 reached and 1 claimed, the last 2 are due. Nothing is due before the
  // player has bought the pack.
  return { pack, count, bought, claimed, due: bought.value ? reached.slice(claimed.value) : [], byIndex };
}

const packsOf = (player: Player, run: pb.ActivityInfo) =>
  rows('GroupPack')
    .filter(({ ActivityID }) => ActivityID === run.ActivityID)
    .map(pack => packOf(player, run, pack));

function claimGift(player: Player, run: pb.ActivityInfo, { Index }: pb.GetMultiPackFreeRewardReq) {
  const gift = row('GroupPack', { ActivityID: run.ActivityID, Index, PackPayType: PACK_PAY_TYPE_FREE });
  packOf(player, run, gift).bought.claim();
  return [player.give(gift.Loots)];
}

export default (handlers: Handlers): void => {
  const unclaimed = {
    name: '拼团礼包',
    loots: (player: Player, run: pb.ActivityInfo) => packsOf(player, run).flatMap(({ due }) => due.flatMap(stage => stage.Rewards)),
  };
  handlers.activity(ActivityType, { runs: 'event', unclaimed });
  // The general info request is refused because this event reports its packs through
  // GetMultiGroupPackInfoReq below. Only the free gift is claimed this way.
  answerMultiPack(ActivityType, { info: () => refuse(pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM), claim: claimGift });
  handlers.onEachDay(player => {
    const run = player.activities.find({ ActivityType });
    const packs = run ? packsOf(player, run) : [];
    // The dot also shows for a free gift that hasn't been taken, even if no stage is due.
    const waits = packs.some(({ pack, bought, due }) => due.length > 0 || (pack.PackPayType === PACK_PAY_TYPE_FREE && !bought.value));
    player.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_GROUP_GIFT_PACK, Number(waits));
  });
  handlers.sell((player, id) => {
    const pack = rows('GroupPack').find(({ PurchaseID }) => PurchaseID === id);
    // An id that belongs to no group pack gives undefined instead of a refusal.
    if (!pack) return undefined;
    const { bought, byIndex } = packOf(player, player.activities.get({ ActivityID: pack.ActivityID }), pack);
    ensure(bought.left(pack.AvailableNum) > 0, pb.ERR_CODE.ERR_CODE_LIMIT_REACHED);
    // The limit is checked before this function is returned, and the purchase counts only when it
    // is called. It reads the shared number again, so purchases made in between aren't lost.
    return () => {
      bought.value++;
      byIndex.set(pack.Index, (byIndex.get(pack.Index) ?? 0) + 1);
      return { Reward: [player.give(pack.Loots)] };
    };
  });

  handlers.on(pb.GetMultiGroupPackInfoReq, ({ ScheduleID }, { player }) => {
    const ItemInfos = packsOf(player, player.activities.get({ ScheduleID, ActivityType })).map(({ pack, count, bought, claimed }) => ({
      index: pack.Index,
      BuyCount: count,
      CurGear: claimed.value,
      PaymentTimes: bought.value,
    }));
    return { MultiGroupPackInfo: { ItemInfos }, Names: leagueOf(player.server).map(({ name }) => name) };
  });
  handlers.on(pb.GetGroupPackStageRewardReq, ({ ActivityID, Index }, { player }) => {
    const { due, claimed } = packOf(player, player.activities.get({ ActivityID, ActivityType }), row('GroupPack', { ActivityID, Index }));
    ensure(due.length > 0);
    // One request claims all due stages. Adding their number makes the next slice start behind
    // them.
    claimed.value += due.length;
    return { RewardedStage: claimed.value, Rewards: [player.give(due.flatMap(stage => stage.Rewards))] };
  });
};

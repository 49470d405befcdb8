import { limitedPacks } from '#content/limited/packs';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { Team } from '../rules/Team';

const { ACT_MANUAL_TRIGGER_EVENT: On, ERR_CODE } = pb;

const OFFER_SECONDS = 2 * 3600;
/** Lowest team level at which packs are offered. */
const FROM_TEAM_LEVEL = 20;
/** Tolerance, in seconds, for a client's clock that is ahead. */
const CLOCK_TOLERANCE = 2;

export class OfferedPacks {
  /** The latest offer of each pack group. */
  readonly byGroup = new Map<number, pb.LimitPackageTriggerInfo>();
  /** Groups whose expired offer has already led to a final offer. */
  readonly followedUp = new Set<number>();
}

const livePacks = (player: Player) => [...player.part(OfferedPacks).byGroup.values()].filter(({ EndTime }) => player.now < EndTime);

/**
 * Returns true if an offer has expired without a purchase, so that a final offer is due. Each expired offer counts once. Final offers don't
 * count.
 */
function takeFollowUp(player: Player, ownGroup: number): boolean {
  const { byGroup, followedUp } = player.part(OfferedPacks);
  const passed = [...byGroup.values()].filter(
    ({ GroupID, EndTime, BuyTimes }) =>
      GroupID !== ownGroup && !BuyTimes && EndTime <= player.now + CLOCK_TOLERANCE && !followedUp.has(GroupID),
  );
  for (const { GroupID } of passed) followedUp.add(GroupID);
  return passed.length > 0;
}

/**
 * Offers a pack if the event calls for it. A victory over a boss does so at once, a shortage at its second occurrence. Each pack is offered
 * at most once a day.
 */
function offerPack({ TriggerEvent }: pb.TriggerActivityReq, player: Player): boolean {
  const GroupID = limitedPacks.find(({ occasion }) => occasion === TriggerEvent)?.row.GroupID;
  if (!GroupID || player.part(Team).level < FROM_TEAM_LEVEL || livePacks(player).some(pack => pack.GroupID === GroupID)) return false;
  if (TriggerEvent === On.ACT_MANUAL_GIFT_OFFOLINE_NOT_BUY && !takeFollowUp(player, GroupID)) return false;
  const isAtOnce = TriggerEvent === On.ACT_MANUAL_BOOS_TEAM_KILL_ALL || TriggerEvent === On.ACT_MANUAL_GIFT_OFFOLINE_NOT_BUY;
  if (++player.counter(`limited pack ${GroupID}`, 'day').value !== (isAtOnce ? 1 : 2)) return false;

  const { byGroup, followedUp } = player.part(OfferedPacks);
  byGroup.set(GroupID, new pb.LimitPackageTriggerInfo({ GroupID, StageID: 1, StartTime: player.now, EndTime: player.now + OFFER_SECONDS }));
  followedUp.delete(GroupID);
  return true;
}

export default (handlers: Handlers): void => {
  handlers.activity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, {
    runs: 'triggered',
    days: OFFER_SECONDS / 86_400,
    restarts: true,
    startsOn: offerPack,
  });
  handlers.on(pb.GetLimitPackageActivityInfoReq, (_, { player }) => ({ LimitPackInfo: { TriggerInfos: livePacks(player) } }));
  handlers.sell((player, id) => {
    const goods = limitedPacks.find(({ row }) => row.PurchaseID === id)?.row;
    if (!goods) return undefined;
    const pack = livePacks(player).find(({ GroupID }) => GroupID === goods.GroupID) ?? refuse(ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
    ensure(pack.BuyTimes < goods.AvailableNum, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    return () => {
      pack.BuyTimes++;
      return { Reward: [player.give(goods.Loots)] };
    };
  });
};

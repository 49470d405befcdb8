/*
 * Registers the fund, tasks and packs of two modes and answers their requests. Both modes go
 * through enterModeEvent, which reads the tables, activity types and red dots from a ModeEvent and
 * returns functions that build a fund, a task list or a stall for one player. A fund is rebuilt
 * for each request from the tables, the player's points and the Climb part of the run, so only the
 * player's own state lasts between requests. The request handlers mostly wrap these results in the
 * message names of their mode.
 */
import { type ModeEvent, modeEvents } from '#activities/themed/modes/modeEvents';
import { pb } from '#protocol/pb';
import { dayCount } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { EventTasks, enterEventTasks, type TaskList } from '../rules/EventTasks';
import { removePoints } from '../rules/Inventory';
import { Climb } from '../rules/ladders';
import { type PackOffer, Stall, sellPacks } from '../rules/packOffers';
import { rows } from '../tables';

const { ERR_CODE } = pb;

/**
 * Reads the points' prop id from the last level, since fundOf allows levels without a cost. The
 * result is 0 when there are no levels or the last one costs nothing.
 */
const experienceOf = (levels: readonly pb.ModeFundRow[]): number => levels.at(-1)?.SpendLoot[0]?.PropID ?? 0;

/**
 * Uses the player's current run unless the caller passes one, as the callback for unclaimed
 * rewards does. The climb belongs to the run's ScheduleID, so progress in one run doesn't carry
 * over to another.
 */
function fundOf(mode: ModeEvent, player: Player, run = player.activities.get({ ActivityType: mode.members.fund })) {
  const levels = rows(mode.fundTable).filter(({ ActivityID }) => ActivityID === run.ActivityID);
  const PropID = experienceOf(levels);
  const climb = player.part(Climb, run.ScheduleID);
  const Count = player.count(PropID);
  // A level's cost is a threshold for the points held, and nothing is spent. With costs of 0, 100
  // and 200, a player with 150 points has reached 2 levels. The number stands for the first levels
  // of the table only if the costs ascend.
  const reached = levels.filter(({ SpendLoot }) => (SpendLoot.at(0)?.Value ?? 0) <= Count).length;
  const tracks = levels.map(level => [level.FreeLoot, level.PayLoot] as const);
  return {
    climb,
    hasDue: climb.hasDue(reached),
    claim: () => [climb.claim(player, tracks, reached)],
    unclaimed: () => climb.take(tracks, reached),
    // This is a function so that it reads the climb when called. After a claim it therefore
    // reports the new indexes, while Count is still the one read when the fund was built.
    info: () => ({ IsPay: climb.isPay, ClaimedFreeIndex: climb.free, ClaimedPayIndex: climb.paid, ActivityExpInfo: { PropID, Count } }),
  };
}

/** Registers a mode's fund, tasks and packs. `name` begins their names in mails. Returns functions for the mode's own requests. */
function enterModeEvent(handlers: Handlers, mode: ModeEvent, name: string) {
  const { members, dots } = mode;
  // Looks at the whole fund table and not at one run's levels, so the last row decides which prop
  // is removed and which one the task list uses.
  const points = (): number => experienceOf(rows(mode.fundTable));
  handlers.activity(members.fund, {
    runs: 'event',
    unclaimed: { name: `${name}基金`, loots: (player, run) => fundOf(mode, player, run).unclaimed() },
    clear: player => removePoints(player, points()),
  });
  handlers.activity(members.pack, { runs: 'event' });

  handlers.sell((player, PurchaseID) => {
    // Undefined means that the purchase isn't one of this mode's.
    if (!rows(mode.fundPurchaseTable).some(({ PurchaseId }) => PurchaseId === PurchaseID)) return undefined;
    const { climb } = fundOf(mode, player);
    ensure(!climb.isPay, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    // The checks above change nothing. The track becomes paid only when this function is called.
    return () => {
      climb.isPay = true;
      return {};
    };
  });
  const list: TaskList = { name: `${name}任务`, type: members.task, dot: dots.task, rows: () => rows(mode.taskTable), points };
  enterEventTasks(handlers, list);
  const offer: PackOffer = {
    type: members.pack,
    dot: dots.pack,
    rows: () => rows(mode.packTable),
    turn: (player, run) => dayCount(run.StartTime, player.now),
  };
  sellPacks(handlers, offer);

  return {
    fund: (player: Player) => fundOf(mode, player),
    tasks: (player: Player) => new EventTasks(list, player),
    stall: (player: Player) => new Stall(offer, player),
  };
}

function takePack(
  stall: Stall,
  { Index, BuyTimes, IsWatchedAd }: pb.GetHavocTemplePackFreeRewardReq | pb.GetThreeKingdomsPackFreeRewardReq,
) {
  // A pack of the ad type needs the request's IsWatchedAd flag. Other types pass with or without
  // it.
  ensure(IsWatchedAd || stall.pack(Index).PackPayType !== pb.PACK_PAY_TYPE.PACK_PAY_TYPE_AD, ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION);
  return { Rewards: stall.claim(Index, BuyTimes) };
}

export default (handlers: Handlers): void => {
  const temple = enterModeEvent(handlers, modeEvents.havocTemple, '神殿');
  handlers.on(pb.GetHavocTempleFundActivityInfoReq, (_, { player }) => ({ HavocTempleFundActivityInfo: temple.fund(player).info() }));
  handlers.on(pb.GetHavocTempleFundActivityRewardReq, (_, { player }) => {
    // The claim and the info must use the same fund and run in this order, so that the answer
    // shows the indexes after the claim.
    const fund = temple.fund(player);
    return { Rewards: fund.claim(), HavocTempleFundActivityInfo: fund.info() };
  });
  handlers.on(pb.GetHavocTempleTaskInfoReq, (_, { player }) => temple.tasks(player).info());
  handlers.on(pb.GetHavocTempleTaskRewardReq, (_, { player }) => temple.tasks(player).claim());
  handlers.on(pb.GetHavocTemplePackInfoReq, (_, { player }) => {
    const { StageID, ItemInfos } = temple.stall(player).info();
    return { StageID, HavocTemplePackInfo: { ItemInfos } };
  });
  handlers.on(pb.GetHavocTemplePackFreeRewardReq, (request, { player }) => takePack(temple.stall(player), request));

  const kingdoms = enterModeEvent(handlers, modeEvents.threeKingdoms, '三国');
  handlers.on(pb.GetThreeKingdomsFundActivityInfoReq, (_, { player }) => ({ ThreeKingdomsFundActivityInfo: kingdoms.fund(player).info() }));
  handlers.on(pb.GetThreeKingdomsFundActivityRewardReq, (_, { player }) => {
    const fund = kingdoms.fund(player);
    return { Rewards: fund.claim(), ThreeKingdomsFundActivityInfo: fund.info() };
  });
  handlers.on(pb.GetThreeKingdomsTaskInfoReq, (_, { player }) => kingdoms.tasks(player).info());
  handlers.on(pb.GetThreeKingdomsTaskRewardReq, (_, { player }) => kingdoms.tasks(player).claim());
  handlers.on(pb.GetThreeKingdomsPackInfoReq, (_, { player }) => {
    const { StageID, ItemInfos } = kingdoms.stall(player).info();
    return { StageID, ThreeKingdomsPackInfo: { ItemInfos } };
  });
  handlers.on(pb.GetThreeKingdomsPackFreeRewardReq, (request, { player }) => takePack(kingdoms.stall(player), request));

  // The client sets the red dot of the temple's fund itself.
  handlers.onEachDay(player => {
    const { members, dots } = modeEvents.threeKingdoms;
    // The fund is built only if a run is found. Without one the dot is set to 0.
    player.setRedDot(dots.fund, Number(!!player.activities.find({ ActivityType: members.fund }) && kingdoms.fund(player).hasDue));
  });
};

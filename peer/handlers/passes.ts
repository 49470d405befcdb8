/*
 * Runs two passes for newcomers: one climbs with the badges a player holds, the other with the
 * days of the run. treasureOf and supplyOf rebuild a pass from its tables, the run and the Climb
 * part of the run's schedule. They return the reward tracks and how far the player has come, which
 * the claims and the unclaimed rewards both use. A purchase sets isPay on the climb and gives its
 * bonus at once.
 */
import { pb } from '#protocol/pb';
import { dayCount } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, ensureCount } from '../refuse';
import { removePoints } from '../rules/Inventory';
import { Climb } from '../rules/ladders';
import { previewAt } from '../rules/previews';
import { row, rows } from '../tables';

const { ACTIVITY_TYPE_ADVENTURE_TREASURE: TREASURE, ACTIVITY_TYPE_HERO_SUPPLY: SUPPLY } = pb.ACTIVITY_TYPE;
const { PROP_ID_ADVENTURE_BADGE: BADGE, PROP_ID_GEM: GEM } = pb.PROP_ID;
const { ERR_CODE_LIMIT_REACHED } = pb.ERR_CODE;

/**
 * Uses the player's current run unless one is passed, as for the unclaimed rewards.
 */
function treasureOf(player: Player, { ScheduleID, ActivityID } = player.activities.get({ ActivityType: TREASURE })) {
  const levels = rows('AdventureTreasure').filter(level => level.ActivityID === ActivityID);
  const climb = player.part(Climb, ScheduleID);
  const Count = player.count(BADGE);
  // This is a snapshot. A handler that changes the climb or the badges has to call treasureOf
  // again for its answer.
  const info = {
    ScheduleID,
    IsPay: climb.isPay,
    ClaimedFreeLevel: climb.free,
    ClaimedPayLevel: climb.paid,
    ActivityExpInfo: { PropID: BADGE, Count },
  };
  const tracks = levels.map(level => [level.FreeLoot, level.PayLoot] as const);
  // Badges are counted and not spent. If a level takes 100, then 250 badges reach level 2, and the
  // table's length is the upper limit.
  const reached = Math.min(levels.length, Math.floor(Count / row('AdventureTreasureConst').LevelUpExp));
  return { ActivityID, levels, tracks, climb, info, reached, unclaimed: () => climb.take(tracks, reached) };
}
/**
 * Levels are given as badges, so they show up when treasureOf next counts them.
 */
const giveLevels = (player: Player, levels: number) =>
  player.give({ PropID: BADGE, Value: row('AdventureTreasureConst').LevelUpExp }, levels);

function enterTreasure(handlers: Handlers): void {
  handlers.activity(TREASURE, {
    runs: 'newcomer',
    days: 30,
    isEndless: true,
    ResID: 5,
    unclaimed: { name: '冒险宝藏', loots: (player, run) => treasureOf(player, run).unclaimed() },
    clear: player => removePoints(player, BADGE),
  });
  handlers.on(pb.GetAdventureTreasureActivityInfoReq, (_, { player }) => ({ AdventureTreasureActivityInfo: treasureOf(player).info }));
  handlers.on(pb.GetAdventureTreasureActivityRewardReq, (_, { player }) => {
    const { climb, tracks, reached } = treasureOf(player);
    return { Rewards: [climb.claim(player, tracks, reached)], AdventureTreasureActivityInfo: treasureOf(player).info };
  });
  handlers.on(pb.BuyAdventureTreasureActivityLevelReq, ({ DeltaLevel }, { player }) => {
    const { levels, reached } = treasureOf(player);
    // The limit check below would accept a negative number, so the count is checked on its own
    // first.
    ensureCount(DeltaLevel);
    ensure(reached + DeltaLevel <= levels.length, ERR_CODE_LIMIT_REACHED);
    // The elements are evaluated in order, so the gems are paid before the badges are given.
    const Rewards = [
      player.pay({ PropID: GEM, Value: row('AdventureTreasureConst').LevelUpGem }, DeltaLevel),
      giveLevels(player, DeltaLevel),
    ];
    return { Rewards, AdventureTreasureActivityInfo: treasureOf(player).info };
  });
  handlers.sell((player, PurchaseID) => {
    const sale = rows('AdventureTreasurePurchase').find(one => one.PurchaseId === PurchaseID);
    if (!sale) return undefined;
    const { climb, ActivityID } = treasureOf(player);
    // The purchase must belong to the activity of the player's run, and the pass can be bought
    // only once.
    ensure(sale.ActivityId === ActivityID && !climb.isPay, ERR_CODE_LIMIT_REACHED);
    return () => {
      climb.isPay = true;
      // These levels aren't compared with the table's length. Badges beyond the last level don't
      // raise reached, because treasureOf caps it.
      return { Reward: [giveLevels(player, row('AdventureTreasureConst').PayUpLevel)] };
    };
  });
}

/** Returns the hero supply's state. It has rewards for each day, and only a paid track. */
function supplyOf(player: Player, { ScheduleID, ActivityID, StartTime, EndTime } = player.activities.get({ ActivityType: SUPPLY })) {
  const days = rows('HeroSupply').filter(day => day.ActivityId === ActivityID);
  // The empty list stands in for the free track, since the climb takes pairs of free and paid
  // loot.
  const tracks = days.map(day => [[], day.DayLoots] as const);
  const climb = player.part(Climb, ScheduleID);
  // Once the run has ended, the count stops at its last second, so later days unlock nothing more.
  // The number of days in the table is a second limit.
  const today = Math.min(days.length, dayCount(StartTime, Math.min(player.now, EndTime - 1)));
  return { ActivityID, days, tracks, climb, today, unclaimed: () => climb.take(tracks, today) };
}

function enterSupply(handlers: Handlers): void {
  handlers.activity(SUPPLY, {
    runs: 'newcomer',
    days: 10,
    ResID: 4,
    unclaimed: { name: '英雄补给', loots: (player, run) => supplyOf(player, run).unclaimed() },
  });
  handlers.on(pb.GetHeroSupplyInfoReq, (_, { player }) => {
    const { climb, days, today } = supplyOf(player);
    // Day starts at 1 in the table but the preview gets an offset from 0, so day 3 is passed as 2.
    const PreviewReward = days.map(({ Day, DayLoots }) => previewAt(player, Day - 1, DayLoots));
    return { HeroSupplyInfo: { IsPay: climb.isPay, ClaimDay: climb.paid, CurDay: today, PreviewReward } };
  });
  handlers.on(pb.GetHeroSupplyInfoRewardReq, (_, { player }) => {
    const { climb, tracks, today } = supplyOf(player);
    // The free track is empty here, so a player who hasn't paid is refused before the climb is
    // touched.
    ensure(climb.isPay);
    return { Rewards: [climb.claim(player, tracks, today)] };
  });
  handlers.sell((player, PurchaseID) => {
    const sale = rows('HeroSupplyPurchase').find(one => one.PurchaseId === PurchaseID);
    if (!sale) return undefined;
    const { climb, ActivityID } = supplyOf(player);
    ensure(sale.ActivityId === ActivityID && !climb.isPay, ERR_CODE_LIMIT_REACHED);
    // The flag and the loot change together here, after the checks have passed.
    return () => {
      climb.isPay = true;
      return { Reward: [player.give(sale.Loots)] };
    };
  });
}

export default (handlers: Handlers): void => {
  enterTreasure(handlers);
  enterSupply(handlers);
};

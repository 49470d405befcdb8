/*
 * Translates an activity's type into the scene number under which reports mention it. The pairs
 * are written as short names, which the types check against the keys of the two protocol enums.
 * When the module loads, the names are resolved to numbers once and put into a map, and
 * `getReportSceneWithActivity` then only looks them up.
 */
import { pb } from '#protocol/pb';

/**
 * Distributes over a union of keys and cuts off the prefix: `ACTIVITY_TYPE_VIP` becomes `VIP`.
 * Keys without the prefix become `never` and so drop out of the union.
 */
type Short<Key, Prefix extends string> = Key extends `${Prefix}${infer Name}` ? Name : never;
type Activity = Short<keyof typeof pb.ACTIVITY_TYPE, 'ACTIVITY_TYPE_'>;
type Scene = Short<keyof typeof pb.REPORT_SCENE_TYPE, 'REPORT_SCENE_TYPE_'>;
type Scenes = readonly (readonly [Activity, Scene])[];

/** The themed festivals all have the same parts. */
const festival = <F extends 'DRAGON_BOAT' | 'ENERGY_FOREST' | 'MAGIC_LOTTERY' | 'CRAZY_LOTTERY'>(f: F) =>
  [
    [`${f}_SEVER_RANK`, `${f}_SRV_RANK`],
    [`${f}_SELF_RANK`, `${f}_SELF_RANK`],
    [`${f}_PACK`, `${f}_PACK`],
    [`${f}_TASK`, `${f}_TASK`],
    [`FUND_${f}`, `${f}_FUND`],
    [`UNIVERSAL_STORE_${f}`, `${f}_STORE`],
    [`${f}_SIGN`, `${f}_SIGN`],
    [`${f}_HAPPY_DAY`, `${f}_HAPPY`],
  ] as const satisfies Scenes;

/**
 * Names must match the enum keys exactly, odd spellings included, or the table doesn't compile.
 * The four lotteries stand outside `festival` because their names follow no common pattern:
 * `DRAGON_BOAT_LOTTERY` keeps its name, while `MAGIC_LOTTERY` becomes `MAGIC_LOTTERY_LOTTERY`.
 * Several activities may share a scene, as the daily and weekly promotion packs do, so a scene
 * can't be traced back to one activity.
 */
const SCENES: Scenes = [
  ['DRAGON_BOAT_LOTTERY', 'DRAGON_BOAT_LOTTERY'],
  ['ENERGY_FOREST_LOTTERY', 'ENERGY_FOREST_LOTTERY'],
  ['MAGIC_LOTTERY', 'MAGIC_LOTTERY_LOTTERY'],
  ['CRAZY_LOTTERY', 'CRAZY_LOTTERY_LOTTERY'],
  ...festival('DRAGON_BOAT'),
  ...festival('ENERGY_FOREST'),
  ...festival('MAGIC_LOTTERY'),
  ...festival('CRAZY_LOTTERY'),

  ['NOVICE_SIGN', 'NOVICE_SIGN'],
  ['DAILY_SIGN', 'DAILY_SIGN'],
  ['DAILY_SAVING', 'DAILY_SAVING'],
  ['STARTER_PACK', 'STARTER_PACK'],
  ['GROWTH_FUND', 'STARTER_PACK'],
  ['FUND_HERO_PUB', 'HERO_RECRUIT_FUND'],
  ['FUND_CHAPTER', 'CHAPTER_FUND'],
  ['FUND_TOWER', 'TOWER_FUND'],
  ['FUND_ARENA', 'ARENA_FUND'],
  ['FUND_REFINE', 'REFINE_FUND'],
  ['NEWER_PACK', 'NEWER_PACK'],
  ['ADVENTURE_TREASURE', 'ADVENTURE_TREASURE'],
  ['HERO_SUPPLY', 'HERO_SUPPLY'],
  ['MONTH_CARD', 'MONTH_CARD'],
  ['DAILY_PICKS_PACK', 'DAILY_PACK'],
  ['DAILY_PROMOTION_PACK', 'GIFT_PACK'],
  ['WEEKLY_PROMOTION_PACK', 'GIFT_PACK'],
  ['VIP', 'VIP'],
  ['RANDOM_STORE', 'BLACK_MARKET_RANDOM'],
  ['INVITE_FRIENDS', 'ACTIVITY_INVITE'],
  ['HAVOC_TEMPLE', 'HAVOC_PLAY'],
  ['HAVOC_TEMPLE_TASK', 'HAVOC_TASK'],
  ['HAVOC_TEMPLE_FUND', 'HAVOC_FUND'],
  ['HAVOC_TEMPLE_PACK', 'HAVOC_PACK'],
  ['HAVOC_TEMPLE_RANK', 'HAVOC_RANK'],
  ['NEW_SERVER_TASK', 'ACT_NEWSERVER_TASK'],
  ['LIMIT_PACKAGE', 'LIMIT_PACKAGE'],
  ['PERMANENT_CARD', 'PERMANENT_CARD'],
  ['HOLIDAY_TASK', 'HOLIDAY_TASK'],
  ['THREE_KINGDOMS', 'THREE_KINGDOMS_PLAY'],
  ['THREE_KINGDOMS_TASK', 'THREE_KINGDOMS_TASK'],
  ['THREE_KINGDOMS_FUND', 'THREE_KINGDOMS_FUND'],
  ['THREE_KINGDOMS_PACK', 'THREE_KINGDOMS_PACK'],
  ['THREE_KINGDOMS_RANK', 'THREE_KINGDOMS_RANK'],
  ['HOT_SALE', 'HOT_SALE'],
  ['PURPLE_DIAMOND_PACK', 'VOUCHER_PURCHASE'],
  ['ACCUMULATE_RECHARGE_DAILY', 'ACCU_DAILY'],
  ['ACCUMULATE_RECHARGE_TOTAL', 'ACCU_TOTAL'],
  ['ACCUMULATE_RECHARGE_CONSUME', 'ACCU_CONSUME'],
  ['ACCUMULATE_RECHARGE_DAILY_ACCUMULATE', 'ACCU_DAILY_ACCU'],
  ['ACCUMULATE_RECHARGE_GEN', 'ACCU_GEM'],
  ['PIGGY_BANK', 'PIGGY_BANK'],
];

/**
 * The `as const` keeps the joined names as literal types; as plain strings they couldn't index the
 * enums with type checking. If an activity were listed twice, the later pair would win.
 */
const sceneOf = new Map<number, number>(
  SCENES.map(([activity, scene]) => [
    pb.ACTIVITY_TYPE[`ACTIVITY_TYPE_${activity}` as const],
    pb.REPORT_SCENE_TYPE[`REPORT_SCENE_TYPE_${scene}` as const],
  ]),
);

/** 0 for activities that aren't reported. */
export function getReportSceneWithActivity(activity: number): number {
  return sceneOf.get(activity) ?? pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_INIT;
}

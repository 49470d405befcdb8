import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { PlayerData } from './PlayerData';
import { PlayerModule } from './PlayerModule';

declare module '#framework/services' {
  interface Services {
    PlayerUtils: typeof PlayerUtils;
  }
}

const T = pb.ACTIVITY_TYPE;
/** Activities that sell something, with the red dots for what lies in them. Both are hidden while payment is closed. */
const paidActivities: ReadonlyMap<pb.ACTIVITY_TYPE, readonly Dot[]> = new Map([
  [T.ACTIVITY_TYPE_DAILY_SAVING, [Dot.RED_DOT_TYPE_DAILY_SAVING_TAB]],
  [T.ACTIVITY_TYPE_FUND_DRAGON_BOAT, [Dot.RED_DOT_TYPE_DRAGON_BOAT_FUND]],
  [T.ACTIVITY_TYPE_DRAGON_BOAT_PACK, [Dot.RED_DOT_TYPE_DRAGON_BOAT_PACK]],
  [
    T.ACTIVITY_TYPE_STARTER_PACK,
    [Dot.RED_DOT_TYPE_FIRST_PAY_NORMAL, Dot.RED_DOT_TYPE_FIRST_PAY_LUXURIOUS, Dot.RED_DOT_TYPE_FIRST_PAY_GREAT],
  ],
  [T.ACTIVITY_TYPE_GROWTH_FUND, [Dot.RED_DOT_TYPE_UNIVERSAL_FUND_GROWTH]],
  [T.ACTIVITY_TYPE_NEWER_PACK, [Dot.RED_DOT_TYPE_NEWBIE_TAB]],
  [T.ACTIVITY_TYPE_FUND_HERO_PUB, [Dot.RED_DOT_TYPE_UNIVERSAL_FUND_HERO_PUB]],
  [T.ACTIVITY_TYPE_FUND_CHAPTER, [Dot.RED_DOT_TYPE_UNIVERSAL_FUND_CHAPTER]],
  [T.ACTIVITY_TYPE_FUND_TOWER, [Dot.RED_DOT_TYPE_UNIVERSAL_FUND_TOWER]],
  [T.ACTIVITY_TYPE_FUND_ARENA, [Dot.RED_DOT_TYPE_UNIVERSAL_FUND_ARENA]],
  [T.ACTIVITY_TYPE_FUND_REFINE, [Dot.RED_DOT_TYPE_UNIVERSAL_FUND_REFINE]],
  [T.ACTIVITY_TYPE_ADVENTURE_TREASURE, [Dot.RED_DOT_TYPE_ADVENTURE_TREASURE_TAB]],
  [T.ACTIVITY_TYPE_HERO_SUPPLY, [Dot.RED_DOT_TYPE_HERO_SUPPLY_TAB]],
  [T.ACTIVITY_TYPE_MONTH_CARD, [Dot.RED_DOT_TYPE_DISCOUNT_MONTH_CARD]],
  [T.ACTIVITY_TYPE_DAILY_PICKS_PACK, [Dot.RED_DOT_TYPE_DAILY_PICK_TAB]],
  [T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, [Dot.RED_DOT_TYPE_SPECIAL_OFFER_DAY_TAB]],
  [T.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, [Dot.RED_DOT_TYPE_SPECIAL_OFFER_WEEK_TAB]],
  [T.ACTIVITY_TYPE_THREE_KINGDOMS_FUND, [Dot.RED_DOT_TYPE_THREE_KINGDOMS_FUND]],
  [T.ACTIVITY_TYPE_THREE_KINGDOMS_PACK, [Dot.RED_DOT_TYPE_THREE_KINGDOMS_PACK]],
  [T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY, [Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE]],
  [T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL, [Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE]],
  [T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME, [Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE]],
  [T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE, [Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE]],
  [T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN, [Dot.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE]],
  [T.ACTIVITY_TYPE_HOT_SALE, [Dot.RED_DOT_TYPE_ACTIVITY_HOT_SALE]],
  [T.ACTIVITY_TYPE_LIMIT_PACKAGE, [Dot.RED_DOT_TYPE_LIMIT_PACKAGE]],
  [T.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK, [Dot.RED_DOT_TYPE_MULTI_PACKAGE]],
  [T.ACTIVITY_TYPE_PERMANENT_CARD, [Dot.RED_DOT_TYPE_PERMANENT_CARD]],
  [T.ACTIVITY_TYPE_VIP, []],
  [T.ACTIVITY_TYPE_HAVOC_TEMPLE_FUND, [Dot.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_FUND]],
  [T.ACTIVITY_TYPE_HAVOC_TEMPLE_PACK, [Dot.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_GIFT]],
  [T.ACTIVITY_TYPE_FUND_ENERGY_FOREST, [Dot.RED_DOT_TYPE_ENERGY_FOREST_FUND]],
  [T.ACTIVITY_TYPE_ENERGY_FOREST_PACK, [Dot.RED_DOT_TYPE_ENERGY_FORST_PACK]],
  [T.ACTIVITY_TYPE_FUND_MAGIC_LOTTERY, [Dot.RED_DOT_TYPE_MAGIC_LOTTERY_FUND]],
  [T.ACTIVITY_TYPE_MAGIC_LOTTERY_PACK, [Dot.RED_DOT_TYPE_MAGIC_LOTTERY_PACK]],
  [T.ACTIVITY_TYPE_FUND_CRAZY_LOTTERY, [Dot.RED_DOT_TYPE_CRAZY_LOTTERY_FUND]],
  [T.ACTIVITY_TYPE_CRAZY_LOTTERY_PACK, [Dot.RED_DOT_TYPE_CRAZY_LOTTERY_PACK]],
  [T.ACTIVITY_TYPE_FUND_LUCKY_TURNTABLE, [Dot.RED_DOT_TYPE_LUCKY_TURNTABLE_FUND]],
  [T.ACTIVITY_TYPE_LUCKY_TURNTABLE_PACK, [Dot.RED_DOT_TYPE_LUCKY_TURNTABLE_PACK]],
  [T.ACTIVITY_TYPE_PIGGY_BANK, [Dot.RED_DOT_TYPE_PIGGY_BANK_DAY]],
  [T.ACTIVITY_TYPE_GROUP_GIFT_PACK, [Dot.RED_DOT_TYPE_GROUP_GIFT_PACK]],
]);
const paidDots: ReadonlySet<number> = new Set([
  ...[...paidActivities.values()].flat(),
  // These tasks cost nothing, but only a page of offers leads to them.
  Dot.RED_DOT_TYPE_DRAGON_BOAT_TASK,
]);

const player = (): PlayerData | null => PlayerModule.Instance.Data;

/** Parses a list like "1-3,7-7". A single number is no range and is left out. */
export const serverRanges = (list: string | null | undefined): number[][] =>
  (list ?? '')
    .split(',')
    .map(range => range.split('-').map(bound => Number.parseInt(bound, 10)))
    .filter(([first, last]) => first <= last);

/** Checks of the player's payment, server and guild, shared by many features. */
export const PlayerUtils = {
  isPaidActivity(type: pb.ACTIVITY_TYPE): boolean {
    return paidActivities.has(type);
  },
  /** True if the activity is closed because it sells things and the server has closed payment. */
  isActivityPayClose(type: pb.ACTIVITY_TYPE): boolean {
    return PlayerUtils.isJumpPayClose() && paidActivities.has(type);
  },
  /** True if the red dot must stay out because payment is closed: the player couldn't open what it stands for. */
  isDotPayClose(dot: number): boolean {
    return paidDots.has(dot) && PlayerUtils.isJumpPayClose();
  },
  /** True if the server has closed payment. With `showToast`, the player is told so. */
  isJumpPayClose(showToast = false): boolean {
    const closed = player()?.getIsPayClose() ?? false;
    if (closed && showToast) void GameViewCtrl.Instance.showToast(languages.common_system_close_tip);
    return closed;
  },

  /** Whether a list like "1-3,7-7" contains the player's server, or server group. A list without ranges allows every server. */
  canOpenByServerID(list: string | null | undefined, byGroup = false): boolean {
    const ranges = serverRanges(list);
    const data = player();
    if (!ranges.length || !data) return true;
    const server = byGroup ? data.SvrGroupID : data.ServerID;
    return ranges.some(([first, last]) => first <= server && server <= last);
  },

  getUserHasGuild(): boolean {
    const guild = player()?.ClanID;
    return !!guild && guild !== '0';
  },
};
provide('PlayerUtils', () => PlayerUtils);

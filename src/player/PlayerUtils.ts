import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { PlayerData } from './PlayerData';
import { PlayerModule } from './PlayerModule';

declare module '#framework/services' {
  interface Services {
    PlayerUtils: typeof PlayerUtils;
  }
}

const T = pb.ACTIVITY_TYPE;
/** Activities that sell something: hidden while payment is closed. */
const paidActivities: ReadonlySet<pb.ACTIVITY_TYPE> = new Set([
  T.ACTIVITY_TYPE_DAILY_SAVING,
  T.ACTIVITY_TYPE_FUND_DRAGON_BOAT,
  T.ACTIVITY_TYPE_DRAGON_BOAT_PACK,
  T.ACTIVITY_TYPE_STARTER_PACK,
  T.ACTIVITY_TYPE_GROWTH_FUND,
  T.ACTIVITY_TYPE_NEWER_PACK,
  T.ACTIVITY_TYPE_FUND_HERO_PUB,
  T.ACTIVITY_TYPE_FUND_CHAPTER,
  T.ACTIVITY_TYPE_FUND_TOWER,
  T.ACTIVITY_TYPE_FUND_ARENA,
  T.ACTIVITY_TYPE_FUND_REFINE,
  T.ACTIVITY_TYPE_ADVENTURE_TREASURE,
  T.ACTIVITY_TYPE_HERO_SUPPLY,
  T.ACTIVITY_TYPE_MONTH_CARD,
  T.ACTIVITY_TYPE_DAILY_PICKS_PACK,
  T.ACTIVITY_TYPE_DAILY_PROMOTION_PACK,
  T.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK,
  T.ACTIVITY_TYPE_THREE_KINGDOMS_FUND,
  T.ACTIVITY_TYPE_THREE_KINGDOMS_PACK,
  T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY,
  T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL,
  T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME,
  T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE,
  T.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN,
  T.ACTIVITY_TYPE_HOT_SALE,
  T.ACTIVITY_TYPE_LIMIT_PACKAGE,
  T.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK,
  T.ACTIVITY_TYPE_PERMANENT_CARD,
  T.ACTIVITY_TYPE_VIP,
  T.ACTIVITY_TYPE_HAVOC_TEMPLE_FUND,
  T.ACTIVITY_TYPE_HAVOC_TEMPLE_PACK,
  T.ACTIVITY_TYPE_FUND_ENERGY_FOREST,
  T.ACTIVITY_TYPE_ENERGY_FOREST_PACK,
  T.ACTIVITY_TYPE_FUND_MAGIC_LOTTERY,
  T.ACTIVITY_TYPE_MAGIC_LOTTERY_PACK,
  T.ACTIVITY_TYPE_FUND_CRAZY_LOTTERY,
  T.ACTIVITY_TYPE_CRAZY_LOTTERY_PACK,
  T.ACTIVITY_TYPE_FUND_LUCKY_TURNTABLE,
  T.ACTIVITY_TYPE_LUCKY_TURNTABLE_PACK,
  T.ACTIVITY_TYPE_PIGGY_BANK,
  T.ACTIVITY_TYPE_GROUP_GIFT_PACK,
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

import type { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { UserTagModule } from '#player/UserTagModule';

type StagedTable = 'NewBieGift' | 'SpecialOfferDayGift' | 'SpecialOfferWeekGift' | 'DailyPicks' | 'CustomGiftPackage';

/** The rows for the player's tag. Unlike in other tables, rows without a tag apply only to players without one. */
export const taggedRows =
  (table: 'HotSalePack' | 'PurpleDiamondPack') =>
  ({ activityID, userTag }: BaseActivityData) =>
    (ConfigModule.getConfigAry(table) ?? []).filter(row => row.ActivityID === activityID && row.UserTag === userTag);

export const stagedRows =
  (table: StagedTable) =>
  ({ activityID, userTag }: BaseActivityData, stage: number): ConfigRow<StagedTable>[] =>
    UserTagModule.Instance.getConfigAry(table, userTag).filter(row => row.ActivityID === activityID && row.StageID === stage);

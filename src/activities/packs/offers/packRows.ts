import type { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { UserTagModule } from '#player/UserTagModule';

type StagedTable = 'NewBieGift' | 'SpecialOfferDayGift' | 'SpecialOfferWeekGift' | 'DailyPicks' | 'CustomGiftPackage';

/** The rows for the player's tag. In these tables, a row without a tag is for players without one, not for everybody. */
export const taggedRows =
  (table: 'HotSalePack' | 'PurpleDiamondPack') =>
  ({ activityID, userTag }: BaseActivityData) =>
    (ConfigModule.getConfigAry(table) ?? []).filter(row => row.ActivityID === activityID && row.UserTag === userTag);

export const stagedRows =
  (table: StagedTable) =>
  ({ activityID, userTag }: BaseActivityData, stage: number): ConfigRow<StagedTable>[] =>
    UserTagModule.Instance.getConfigAry(table, userTag).filter(row => row.ActivityID === activityID && row.StageID === stage);

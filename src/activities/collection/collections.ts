/*
 * Lists the festivals that share one set of views, with the lottery view and the report page id of
 * each. CommonActivityCollectionEntranceModule goes through the table once while loading, so an
 * entry added later would get no settings.
 */
import { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { type Festival, festivals } from './festivals';

const C = COMMON_ACTIVITY_COLLECTION_TYPE;

export const COLLECTION_FOLDER = 'Activity/CommonActivityCollection';
/**
 * The folder is named after the activity type, not the collection type; the module appends the
 * name of the prefab.
 */
export const pageFolderOf = (activityType: number): string => `${COLLECTION_FOLDER}/MainActivity/Prefabs/${activityType}`;

interface Collection {
  readonly festival: Festival;
  /**
   * A key of ViewForms: the lottery banner opens the view registered under it.
   */
  readonly game: ViewFormName;
  readonly reportPageID: number;
}

/** Festivals that share their views. The keys also appear in the paths of prefabs and pictures. */
export const collections = new Map<number, Collection>([
  [
    C.COMMON_ACTIVITY_COLLECTION_TYPE_MAGIC_LOTTERY,
    { festival: festivals.magicLottery, game: 'ActivityMagicLotteryView', reportPageID: 50 },
  ],
  [C.COMMON_ACTIVITY_COLLECTION_TYPE_CRAZY_LOTTERY, { festival: festivals.crazyLottery, game: 'CrazyLotteryView', reportPageID: 52 }],
  [
    C.COMMON_ACTIVITY_COLLECTION_TYPE_LUCKY_TURNTABLE,
    { festival: festivals.luckyTurntable, game: 'ActivityLuckyTurnTableView', reportPageID: 54 },
  ],
  [C.COMMON_ACTIVITY_COLLECTION_TYPE_QIXI, { festival: festivals.qiXi, game: 'ActivityQiXiView', reportPageID: 54 }],
]);

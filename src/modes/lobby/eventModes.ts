import { StorageKey } from '#framework/lists/StorageKey';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { HAVOC_TOTAL_ACTIVITY_TYPES, type SideActivities, THREE_KING_DOMS_TOTAL_ACTIVITY_TYPES } from './sideActivities';

const { ACTIVITY_TYPE: A, USER_RANK_TYPE: R } = pb;

/** The settings in which the two timed modes differ, apart from their rules. */
export interface EventMode {
  /** The mode's name. Also the prefix of its views' names, and the key of its currencies in the top bar. */
  readonly name: 'HavocTemple' | 'ThreeKingDoms';
  readonly type: pb.ACTIVITY_TYPE;
  /** The number of the lobby in analytics reports. */
  readonly page: number;
  readonly board: { readonly type: pb.ACTIVITY_TYPE; readonly rankType: pb.USER_RANK_TYPE; readonly page: number };
  readonly iconDot: number;
  /** The red dot that is lit each day until the player opens the lobby. `dayKey` is the storage key for the last visit. */
  readonly dayDot: number;
  readonly dayKey: string;
  readonly sides: SideActivities;
  readonly sideDots: readonly [fund: number, task: number, pack: number];
}

export const havocTemple: EventMode = {
  name: 'HavocTemple',
  type: A.ACTIVITY_TYPE_HAVOC_TEMPLE,
  page: 24,
  board: { type: A.ACTIVITY_TYPE_HAVOC_TEMPLE_RANK, rankType: R.USER_RANK_TYPE_HAVOC_TEMPLE, page: 29 },
  iconDot: RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_ICON,
  dayDot: RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_PLAY_DAY,
  dayKey: StorageKey.HAVOC_TEMPLE_PLAY_DAY,
  sides: HAVOC_TOTAL_ACTIVITY_TYPES,
  sideDots: [
    RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_FUND,
    RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_TASK,
    RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_GIFT,
  ],
};

export const threeKingdoms: EventMode = {
  name: 'ThreeKingDoms',
  type: A.ACTIVITY_TYPE_THREE_KINGDOMS,
  page: 33,
  board: { type: A.ACTIVITY_TYPE_THREE_KINGDOMS_RANK, rankType: R.USER_RANK_TYPE_THREE_KINGDOMS, page: 33 },
  iconDot: RedDotEnum.RED_DOT_TYPE_ACTIVITY_THREE_KINGDOMS_ICON,
  dayDot: RedDotEnum.RED_DOT_TYPE_ACTIVITY_THREE_KINGDOMS_PLAY_DAY,
  dayKey: StorageKey.THREE_KING_DOMS_PLAY_DAY,
  sides: THREE_KING_DOMS_TOTAL_ACTIVITY_TYPES,
  sideDots: [
    RedDotEnum.RED_DOT_TYPE_THREE_KINGDOMS_FUND,
    RedDotEnum.RED_DOT_TYPE_THREE_KINGDOMS_TASK,
    RedDotEnum.RED_DOT_TYPE_THREE_KINGDOMS_PACK,
  ],
};

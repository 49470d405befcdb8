/*
 * Turns one nested list of pop-up types into two tables, one of groups and one of their members.
 * Positions in the list become ids, priorities and indexes, so moving an entry renumbers those
 * after it.
 */
import { table } from '#content/table';
import { pb } from '#protocol/pb';

const T = pb.AUTO_POPUP_TYPE;

/** The pop-ups after a login, in groups. `limit` is how many of a group open at one login; 0 for all. */
const groups: readonly (readonly [limit: number, types: readonly pb.AUTO_POPUP_TYPE[]])[] = [
  [1, [T.AUTO_POPUP_TYPE_NOVICE_SIGN, T.AUTO_POPUP_TYPE_GROUTH_FUND]],
  [0, [T.AUTO_POPUP_NOTICE, T.AUTO_POPUP_TYPE_SERVER_100]],
  [1, [T.AUTO_POPUP_TYPE_TEMPLE_HAVOC, T.AUTO_POPUP_TYPE_THREE_KINGDOMS, T.AUTO_POPUP_TYPE_PEAK_ARENA]],
  [
    1,
    [
      T.AUTO_POPUP_TYPE_PUB_UP,
      T.AUTO_POPUP_TYPE_DRAGON_BOAT,
      T.AUTO_POPUP_TYPE_ENERGY_FOREST,
      T.AUTO_POPUP_TYPE_MAGIC_LOTTERY,
      T.AUTO_POPUP_TYPE_CRAZY_LOTTERY,
      T.AUTO_POPUP_TYPE_LUCKY_TURNTABLE,
      T.AUTO_POPUP_TYPE_QIXI_WISH,
    ],
  ],
  [0, [T.AUTO_POPUP_TYPE_LIMIT_PACKAGE]],
];

/**
 * Groups count from 1 but types from 0: `AUTO_POPUP_TYPE_PUB_UP` gets `GroupID` 4 and `Index` 0.
 * Both tables must number the groups alike, since `GroupID` joins them.
 */
export default [
  table(
    'AutoPopupGroup',
    groups.map(([LimitNum], i) => ({ GroupID: i + 1, LimitNum, Priority: i + 1 })),
  ),
  table(
    'AutoPopup',
    groups.flatMap(([, types], i) =>
      types.map((Type, Index) => ({ GroupID: i + 1, Type, Index, DailyCount: Type === T.AUTO_POPUP_TYPE_LIMIT_PACKAGE ? 2 : 1 })),
    ),
    { unique: 'Type' },
  ),
];

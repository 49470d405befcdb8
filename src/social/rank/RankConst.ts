/*
 * Holds the order of the leaderboard tabs and the small helpers that rows, data and window share.
 */
import { pb } from '#protocol/pb';

const T = pb.USER_RANK_TYPE;

export const RANK_TAB_BTN_TYPES: readonly pb.USER_RANK_TYPE[] = [
  T.USER_RANK_TYPE_POWER,
  T.USER_RANK_TYPE_CAMPAGIN,
  T.USER_RANK_TYPE_INFTOWER,
  T.USER_RANK_TYPE_ELEMENT_TOWER,
  T.USER_RANK_TYPE_ARENA,
  T.USER_RANK_TYPE_DRAGON_NEST,
];

/**
 * Relies on the enum numbering the element towers in one unbroken run; both ends are included.
 */
export const isElementTowerRank = (type: pb.USER_RANK_TYPE): boolean =>
  type >= T.USER_RANK_TYPE_ELEMENT_TOWER && type <= T.USER_RANK_TYPE_ELEMENT_TOWER_FIRE;

/** Formats a value as chapter and stage: "2-5" for 20005. */
export const chapterAndStage = (value: number): string => (value <= 10_000 ? '1-1' : `${Math.floor(value / 10_000)}-${value % 10_000}`);

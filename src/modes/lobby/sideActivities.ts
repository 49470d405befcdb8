import { pb } from '#protocol/pb';

const T = pb.ACTIVITY_TYPE;

/** The fund, tasks and packs of a mode, in the order of its hub's tabs. */
export type SideActivities = readonly [fund: pb.ACTIVITY_TYPE, task: pb.ACTIVITY_TYPE, pack: pb.ACTIVITY_TYPE];

export const HAVOC_TOTAL_ACTIVITY_TYPES: SideActivities = [
  T.ACTIVITY_TYPE_HAVOC_TEMPLE_FUND,
  T.ACTIVITY_TYPE_HAVOC_TEMPLE_TASK,
  T.ACTIVITY_TYPE_HAVOC_TEMPLE_PACK,
];
export const THREE_KING_DOMS_TOTAL_ACTIVITY_TYPES: SideActivities = [
  T.ACTIVITY_TYPE_THREE_KINGDOMS_FUND,
  T.ACTIVITY_TYPE_THREE_KINGDOMS_TASK,
  T.ACTIVITY_TYPE_THREE_KINGDOMS_PACK,
];

/*
 * Places three activity types at RIGHT_TOP_MORE, with the consecutive numbers 20 to 22.
 */
import { entrances } from '#content/activities/entrances';
import { pb } from '#protocol/pb';

const T = pb.ACTIVITY_TYPE;

export default entrances(
  [T.ACTIVITY_TYPE_COMMUNITY, 'RIGHT_TOP_MORE', 20],
  [T.ACTIVITY_TYPE_TT_FANS_GROUP, 'RIGHT_TOP_MORE', 21],
  [T.ACTIVITY_TYPE_FOLLOW_MP, 'RIGHT_TOP_MORE', 22],
);

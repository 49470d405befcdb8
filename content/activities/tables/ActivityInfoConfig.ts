import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';

const { ACTIVITY_TYPE } = pb;
/** The client's versions that show an activity. */
const versions = { MinVersion: '0', MaxVersion: '99' };

/**
 * The order of entries in the main menu, ascending. At the right, activities come after the fixed entries. Otherwise a new one could push
 * aside the entry that the player is about to tap.
 */
export default table(
  'ActivityInfoConfig',
  [
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_DESKTOP, ActivityEnter: MenuPosEnum.RIGHT_TOP, PosIndex: 9, ...versions },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_GAMELIST, ActivityEnter: MenuPosEnum.RIGHT_TOP, PosIndex: 10, ...versions },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN, ActivityEnter: MenuPosEnum.RIGHT_TOP, PosIndex: 7, ...versions },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK, ActivityEnter: MenuPosEnum.LEFT_TOP, PosIndex: 1, ...versions },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, ActivityEnter: MenuPosEnum.LEFT_TOP, PosIndex: 2, ...versions },
  ],
  { unique: 'ActivityType' },
);

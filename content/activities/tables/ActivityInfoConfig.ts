import { pb } from '../../../src/protocol/pb';
import { MenuPosEnum } from '../../../src/ui/lists/MenuPosEnum';
import { table } from '../../table';

const { ACTIVITY_TYPE } = pb;

/** Where an activity's entry sits in the main menu, in ascending order. */
export default table(
  'ActivityInfoConfig',
  [
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_DESKTOP, ActivityEnter: MenuPosEnum.RIGHT_TOP, PosIndex: 1 },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_GAMELIST, ActivityEnter: MenuPosEnum.RIGHT_TOP, PosIndex: 2 },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN, ActivityEnter: MenuPosEnum.RIGHT_TOP, PosIndex: 3 },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK, ActivityEnter: MenuPosEnum.LEFT_TOP, PosIndex: 1 },
    { ActivityType: ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, ActivityEnter: MenuPosEnum.LEFT_TOP, PosIndex: 2 },
  ],
  { unique: 'ActivityType' },
);

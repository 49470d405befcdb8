import { table } from '#content/table';
import { pb } from '#protocol/pb';

/** The gravestone with the time until a boss returns. */
export default table('InfoDisplayAttribute', [
  { InfoDisplayUnitType: pb.INFO_DISPLAY_UNIT_TYPE.INFO_DISPLAY_UNIT_TYPE_REVIVE_TIMER, ResID: 1 },
]);

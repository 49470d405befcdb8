import { moreRows, type Table } from '#content/table';
import type { pb } from '#protocol/pb';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';

/** Menu positions for the entries of activities. The menu shows nothing at the two excluded ones. */
type Place = Exclude<keyof typeof MenuPosEnum, 'TOP' | 'RIGHT_BOTTOM_MORE'>;
type Entrance = readonly [type: pb.ACTIVITY_TYPE, place: Place, index?: number];

/**
 * Makes a feature's rows of `ActivityInfoConfig`, which place the entries of its activities. In a hub, the entry with the lowest index
 * stands at the left and opens first.
 */
export const entrances = (...list: readonly Entrance[]): Table =>
  moreRows(
    'ActivityInfoConfig',
    list.map(([ActivityType, place, PosIndex = 0]) => ({
      ActivityType,
      ActivityEnter: MenuPosEnum[place],
      PosIndex,
      MinVersion: '0',
      MaxVersion: '99',
    })),
  );

import { moreRows, type Table } from '#content/table';
import type { pb } from '#protocol/pb';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';

/** The places where an activity may be entered. The menu shows nothing at the two left out. */
type Place = Exclude<keyof typeof MenuPosEnum, 'TOP' | 'RIGHT_BOTTOM_MORE'>;
type Entrance = readonly [type: pb.ACTIVITY_TYPE, place: Place, index?: number];

/** A feature's rows of `ActivityInfoConfig`: where its activities are entered. In hubs the lowest index stands at the left and opens first. */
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

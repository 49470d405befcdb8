import { moreRows, type Table } from '#content/table';
import type { pb } from '#protocol/pb';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';

type Entrance = readonly [type: pb.ACTIVITY_TYPE, place: keyof typeof MenuPosEnum, index?: number];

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

import { pb } from '#protocol/pb';

/** The owners of pieces, besides the heroes with their unit ids. */
export const GODDESS = 0;
export const ANY_HERO = 1;

/** The positions from weapon to emblem. */
export const POSITIONS: readonly pb.EQUIPMENT_POS[] = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The item type of a position. They stand in the same order. */
export const propTypeAt = (position: number) => (pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON + position - 1) as pb.PROP_TYPE;

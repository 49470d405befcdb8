import { pb } from '#protocol/pb';

/** Whom a piece is for. Any other value is the unit id of the hero who wears it. */
export const GODDESS = 0;
export const ANY_HERO = 1;

/** The positions from weapon to emblem. */
export const POSITIONS: readonly pb.EQUIPMENT_POS[] = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The item type for a position. Both enumerations have the same order. */
export const propTypeAt = (position: number) => (pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON + position - 1) as pb.PROP_TYPE;

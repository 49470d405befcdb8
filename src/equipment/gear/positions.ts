import { pb } from '#protocol/pb';

/** Owners of pieces, besides the unit ids of heroes. */
export const GODDESS = 0;
export const ANY_HERO = 1;

/** Weapon to emblem. */
export const POSITIONS: readonly pb.EQUIPMENT_POS[] = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The item types of equipment stand in the order of the positions. */
export const propTypeAt = (position: number) => (pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON + position - 1) as pb.PROP_TYPE;

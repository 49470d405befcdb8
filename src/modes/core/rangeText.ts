import type { pb } from '#protocol/pb';
import { NOT_ENOUGH_RED_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';

/** Writes a range as "7" or "10-20". */
export const rangeText = (range: pb.RangeInfo | null | undefined): string =>
  !range ? '' : range.Min === range.Max ? String(range.Max) : `${range.Min}-${range.Max}`;

/** The colour for an amount that the player has: white if it suffices, otherwise red. */
export const sufficiencyColour = (have: number, need: number): number => (have >= need ? WHITE_COLOR : NOT_ENOUGH_RED_COLOR);

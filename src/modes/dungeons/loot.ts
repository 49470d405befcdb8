import { isEquipment, isRune } from '#framework/util/propKinds';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';

export const isOneOfAKind = (type: pb.PROP_TYPE): boolean => isEquipment(type) || isRune(type);

/** Divides the drops of a kind between its monsters. Shares are taken from the end, so the last one killed drops the remainder. */
export function sharesOf(amount: number, monsters: number): number[] {
  const each = Math.floor(amount / monsters);
  return Array.from({ length: monsters }, (_, slot) => {
    if (amount < monsters) return slot < amount ? 1 : 0;
    return slot ? each : amount - each * (monsters - 1);
  });
}

/** The cells of the bag. A stack of items takes one cell, each piece of equipment and each rune its own. */
export function cellsOf(bag: ReadonlyMap<number, BasePropData>): BasePropData[] {
  const held = [...bag.values()].filter(entry => entry.getPropCount() > 0);
  const pieces = held.filter(entry => isOneOfAKind(entry.getPropType()));
  return [
    ...held.filter(entry => !pieces.includes(entry)),
    ...pieces.flatMap(entry => Array<BasePropData>(entry.getPropCount()).fill(entry)),
  ];
}

/*
 * Lists what is on each page of the bag and works out how many slots that takes. Pages are looked
 * up in a shared registry, which starts with the item page; other pages have contents once a
 * lister is registered. Used slots are derived on demand, and only the unlocked ones are stored.
 */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { rows } from '../tables';
import { Inventory } from './Inventory';

const { BAG_PAGE_TYPE_PROP, BAG_PAGE_TYPE_EQUIPMENT, BAG_PAGE_TYPE_RUNE } = pb.BAG_PAGE_TYPE;

export const bagPages = [BAG_PAGE_TYPE_PROP, BAG_PAGE_TYPE_EQUIPMENT, BAG_PAGE_TYPE_RUNE] as const;
export type PageContents = Pick<Plain<pb.Reward>, 'PropInfos' | 'EquipmentPropInfos' | 'RunePropInfos'>;

const listers = new Map<pb.BAG_PAGE_TYPE, (player: Player) => PageContents>([
  [BAG_PAGE_TYPE_PROP, player => ({ PropInfos: player.part(Inventory).list() })],
]);

/** Registers how to list a bag page's contents: `enterBagPage(BAG_PAGE_TYPE_RUNE, player => ({ RunePropInfos }))`. */
export function enterBagPage(type: pb.BAG_PAGE_TYPE, list: (player: Player) => PageContents): void {
  listers.set(type, list);
}
/**
 * A page without a lister is empty, not an error.
 */
export const pageContents = (player: Player, type: pb.BAG_PAGE_TYPE): PageContents => listers.get(type)?.(player) ?? {};

export function usedGrids(player: Player, type: pb.BAG_PAGE_TYPE): number {
  if (type !== BAG_PAGE_TYPE_PROP) {
    const { EquipmentPropInfos, RunePropInfos } = pageContents(player, type);
    return (EquipmentPropInfos ?? RunePropInfos)?.length ?? 0;
  }
  const inventory = player.part(Inventory);
  // Each item fills its own piles, and a partly filled pile takes a whole slot: 250 pieces with a
  // `MaxPile` of 99 need 3. Items not marked `InBag` take none.
  return rows('PropList').reduce((sum, { PropID, InBag, MaxPile }) => sum + (InBag ? Math.ceil(inventory.count(PropID) / MaxPile) : 0), 0);
}

/** The number of slots that a player has unlocked. */
export class BagGrids {
  /** Slots by page. Free ones are unlocked from the start. */
  readonly counts = new Map<pb.BAG_PAGE_TYPE, number>();

  constructor() {
    // Only rows without a cost count as unlocked from the start.
    for (const { BagPageType, RangeInfo, Cost } of rows('BagGrid')) if (!Cost.length) this.counts.set(BagPageType, RangeInfo?.Max ?? 0);
  }
  of(type: pb.BAG_PAGE_TYPE): number {
    return this.counts.get(type) ?? 0;
  }
}

import { type Rule, rankedBy } from '#framework/util/rankedBy';
import { pb } from '#protocol/pb';
import { isEquipRecord, isRuneRecord, type PieceInventory, type PieceRecord, pieceInventories } from '../contracts';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';

const { BAG_PAGE_TYPE_EQUIPMENT, BAG_PAGE_TYPE_RUNE } = pb.BAG_PAGE_TYPE;

/** The inventory of the pieces on a page; undefined for the page of stackable items. */
export function pieceInventoryOf(type: pb.BAG_PAGE_TYPE): PieceInventory<PieceRecord> | undefined {
  if (type === BAG_PAGE_TYPE_EQUIPMENT) return pieceInventories.equipment;
  return type === BAG_PAGE_TYPE_RUNE ? pieceInventories.runes : undefined;
}

/** The number of grids that an item takes. */
export const pileCount = (count: number, maxPile: number): number => Math.ceil(count / Math.max(1, maxPile));

const ranked = <R>(records: R[], ...rules: Rule<R>[]): R[] => records.sort(rankedBy(...rules));
const quality = (record: BasePropData): number => record.getQuailty();
const isWorn = (piece: PieceRecord): boolean => piece.getIsWear();

/** Splits an item into piles, full ones first. New records are also added to `made`, for the caller to recycle. */
function piles(item: BasePropData, made: BasePropData[]): BasePropData[] {
  const count = item.getPropCount();
  const size = Math.max(1, item.getMaxPileCount());
  if (count <= size) return count > 0 ? [item] : [];
  const counts = Array.from({ length: pileCount(count, size) }, (_, i) => Math.min(size, count - i * size));
  const records = counts.flatMap(pile => PropDataFactory.Instance.createConsumePropDataWithPropCount(item.getPropID(), pile) ?? []);
  for (const record of records) made.push(record);
  return records;
}

export interface Tab {
  readonly type: pb.BAG_PAGE_TYPE;
  /** For equipment: 0 selects the goddess's pieces, 1 those of the heroes. Always 0 for other pages. */
  readonly heroid: number;
}

export function entriesOf({ type, heroid }: Tab, records: BasePropData[], teamLevel: number, made: BasePropData[]): BasePropData[] {
  if (type === BAG_PAGE_TYPE_RUNE) return ranked(records.filter(isRuneRecord), isWorn, quality, rune => rune.getPrimaryAttrType());
  if (type === BAG_PAGE_TYPE_EQUIPMENT)
    return ranked(
      records.filter(isEquipRecord).filter(piece => (piece.getHeroID() === 0) === (heroid === 0)),
      isWorn,
      piece => !piece.getIsIdentify(),
      piece => piece.getRequiredLevel() <= teamLevel,
      quality,
    );
  return ranked(
    records.filter(item => item.InBag()).flatMap(item => piles(item, made)),
    quality,
  );
}

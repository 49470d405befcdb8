import { pb } from '#protocol/pb';
import { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';

/** Anything that names an item: a record, an entry of loot or costs, or only `{ PropID, Value }`. */
export type ItemEntry = BasePropData | Readonly<Partial<Pick<pb.Loot, 'PropType' | 'PropID' | 'Value' | 'PropQuality' | 'ResID'>>>;

/** The record for an entry; null if no table lists the item. */
export function recordOf(entry: ItemEntry | null | undefined): BasePropData | null {
  if (!entry || entry instanceof BasePropData) return entry ?? null;
  const {
    PropType = pb.PROP_TYPE.PROP_TYPE_INIT,
    PropID = 0,
    Value = 0,
    PropQuality = pb.PROP_QUALITY.PROP_QUALITY_INIT,
    ResID = 0,
  } = entry;
  const factory = PropDataFactory.Instance;
  const record = factory.createPropDataWithLoot(new pb.Loot({ PropType, PropID, Value, PropQuality, ResID }));
  // Without a type, daemons and monster cards are found by their id.
  return record ?? factory.createConsumePropDataWithPropCount(PropID, Value);
}

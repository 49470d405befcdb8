import { pb } from '#protocol/pb';
import { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';

/** Whatever names an item: a record, an entry of loot or costs, or just `{ PropID, Value }`. */
export type ItemEntry = BasePropData | Readonly<Partial<Pick<pb.Loot, 'PropType' | 'PropID' | 'Value' | 'PropQuality' | 'ResID'>>>;

/** The record of an entry. Null where no table knows the item. */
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
  // Without a type, daemons and cards are known by their id.
  return record ?? factory.createConsumePropDataWithPropCount(PropID, Value);
}

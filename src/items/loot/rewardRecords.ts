import type { pb } from '#protocol/pb';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';

/** Creates records for everything in a reward: first stackable items, then equipment, then runes. */
export function rewardRecords({ PropInfos, EquipmentPropInfos, RunePropInfos }: pb.Reward): BasePropData[] {
  const factory = PropDataFactory.Instance;
  return [
    ...PropInfos.map(info => factory.createRewardConsumePropDataWithPropInfo(info)),
    ...EquipmentPropInfos.map(info => factory.createEquipPropDataWithAttrPropInfo(info)),
    ...RunePropInfos.map(info => factory.createRunePropDataWithPropInfo(info)),
  ].filter(record => record !== null);
}

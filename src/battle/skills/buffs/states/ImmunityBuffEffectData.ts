import type { pb } from '#protocol/pb';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Its holder refuses buffs of some sub types. */
export class ImmunityBuffEffectData extends StateBuffEffectData {
  isUnitImmunityTheBuff({ BuffSubType }: pb.UnitBuffListRow): boolean {
    return BuffSubType !== 0 && this.row.BuffSubTypeList.includes(BuffSubType);
  }
}

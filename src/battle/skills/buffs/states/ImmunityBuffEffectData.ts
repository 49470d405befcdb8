import type { pb } from '#protocol/pb';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Makes its holder immune to buffs of certain subtypes. */
export class ImmunityBuffEffectData extends StateBuffEffectData {
  isUnitImmunityTheBuff({ BuffSubType }: pb.UnitBuffListRow): boolean {
    return BuffSubType !== 0 && this.row.BuffSubTypeList.includes(BuffSubType);
  }
}

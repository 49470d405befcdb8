import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { StateBuffEffectData } from './StateBuffEffectData';

/** A skill that takes the place of another. A source of 0 adds a skill, a change of 0 disables one. */
export interface SkillChange {
  readonly SourceSkillID: number;
  readonly ChangeSkillID: number;
}

export class ChangeSkillBuffEffectData extends StateBuffEffectData {
  /** What the holder made of the list, and takes back at the end. */
  ChangedSkillList?: ReturnType<BattleUnitAttribute['changeSkillList']>;

  get ChangeSkillList(): SkillChange[] {
    const ids = this.row.SkillIDList;
    return ids.flatMap((SourceSkillID, place) => (place % 2 === 0 ? { SourceSkillID, ChangeSkillID: ids[place + 1] ?? 0 } : []));
  }
}

import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { StateBuffEffectData } from './StateBuffEffectData';

/** Replaces one skill by another. A source id of 0 adds a skill; a change id of 0 disables one. */
export interface SkillChange {
  readonly SourceSkillID: number;
  readonly ChangeSkillID: number;
}

/** Replaces, adds or disables skills of its holder. */
export class ChangeSkillBuffEffectData extends StateBuffEffectData {
  /** The changes made to the holder's skills, for their reversal. */
  ChangedSkillList?: ReturnType<BattleUnitAttribute['changeSkillList']>;

  get ChangeSkillList(): SkillChange[] {
    const ids = this.row.SkillIDList;
    return ids.flatMap((SourceSkillID, place) => (place % 2 === 0 ? { SourceSkillID, ChangeSkillID: ids[place + 1] ?? 0 } : []));
  }
}

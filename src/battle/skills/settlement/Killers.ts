import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BattleResult } from './BattleResult';

export interface KillerInfo {
  readonly UnitID: number;
  readonly IndexID: number;
  readonly UnitType: number | undefined;
  /** 0 for damage over time. */
  readonly SkillID: number;
}

/** Who struck down each hero last. */
export class Killers {
  private readonly byHero = new Map<number, KillerInfo>();

  note({ SourceUnit: { UnitID, IndexID, UnitType }, TargetUnit, Skill }: BattleResult): KillerInfo {
    const killer = { UnitID, IndexID, UnitType, SkillID: Skill?.getSkillID() ?? 0 };
    this.byHero.set(TargetUnit.UnitID, killer);
    return killer;
  }

  /** True if a hero of the line-up was last struck down by this unit with this skill. An id of 0 stands for any. */
  hasKilled(unitID: number, skillID: number): boolean {
    return this.first(killer => (!unitID || killer.UnitID === unitID) && (!skillID || killer.SkillID === skillID)) !== null;
  }
  firstBoss(): KillerInfo | null {
    return this.first(killer => killer.UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS);
  }

  /** The first killer that matches, in the order of the line-up. */
  private first(matches: (killer: KillerInfo) => boolean): KillerInfo | null {
    for (const hero of services.TeamModule.Data.StartingHeroAry) {
      const killer = this.byHero.get(hero.UnitID);
      if (killer && matches(killer)) return killer;
    }
    return null;
  }
}

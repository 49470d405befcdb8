import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BattleResult } from './BattleResult';

export interface KillerInfo {
  readonly UnitID: number;
  readonly IndexID: number;
  readonly UnitType: number | undefined;
  /** The skill that killed the hero; 0 for damage over time. */
  readonly SkillID: number;
}

/** Stores the last killer of each hero. */
export class Killers {
  private readonly byHero = new Map<number, KillerInfo>();

  add({ SourceUnit: { UnitID, IndexID, UnitType }, TargetUnit, Skill }: BattleResult): KillerInfo {
    const killer = { UnitID, IndexID, UnitType, SkillID: Skill?.getSkillID() ?? 0 };
    this.byHero.set(TargetUnit.UnitID, killer);
    return killer;
  }

  /** True if a hero of the line-up was last killed by this unit with this skill. An id of 0 matches all. */
  hasKilled(unitID: number, skillID: number): boolean {
    return this.first(killer => (!unitID || killer.UnitID === unitID) && (!skillID || killer.SkillID === skillID)) !== null;
  }
  firstBoss(): KillerInfo | null {
    return this.first(killer => killer.UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS);
  }

  /** Returns the first matching killer, in the order of the line-up. */
  private first(matches: (killer: KillerInfo) => boolean): KillerInfo | null {
    for (const hero of services.TeamModule.Data.StartingHeroAry) {
      const killer = this.byHero.get(hero.UnitID);
      if (killer && matches(killer)) return killer;
    }
    return null;
  }
}

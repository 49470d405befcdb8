/*
 * Indexes five hero tables by unit id, so that lookups needn't search whole tables. `initConfigs`
 * has to run first; until then every lookup returns undefined, just as for a hero without rows.
 * Callers get the indexed lists themselves, typed as read-only.
 */
import { Singleton } from '#framework/base/Singleton';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { rowsBy } from './rowsBy';

export type HeroBreakRow = ConfigRow<'HeroLevelBreak' | 'HeroStarBreak'>;

const byUnit = (row: { UnitID: number }): number => row.UnitID;
/**
 * The break tables keep the hero's id in `HeroUnitID`, not in `UnitID`, and so need a key function
 * of their own.
 */
const byHero = (row: HeroBreakRow): number => row.HeroUnitID;

const readTables = () => ({
  talents: rowsBy('HeroTalent', byUnit),
  starTalents: rowsBy('HeroStarTalent', byUnit),
  awakeTalents: rowsBy('HeroAwakeTalent', byUnit),
  levelBreaks: rowsBy('HeroLevelBreak', byHero),
  starBreaks: rowsBy('HeroStarBreak', byHero),
});

/** The table rows for talents and breaks, by hero. Each list is sorted by level. */
export class HeroConfigManager extends Singleton<HeroConfigManager>() {
  private index: ReturnType<typeof readTables> | undefined;

  /**
   * Another call replaces the whole index, so no old rows remain.
   */
  initConfigs(): void {
    this.index = readTables();
  }

  getHeroTalentConfig(unitID: number): readonly ConfigRow<'HeroTalent'>[] | undefined {
    return this.index?.talents.get(unitID);
  }
  getHeroStarTalentConfig(unitID: number): readonly ConfigRow<'HeroStarTalent'>[] | undefined {
    return this.index?.starTalents.get(unitID);
  }
  getHeroAwakeTalentConfig(unitID: number): readonly ConfigRow<'HeroAwakeTalent'>[] | undefined {
    return this.index?.awakeTalents.get(unitID);
  }
  getHeroLevelBreakConfig(unitID: number, index: number): HeroBreakRow | undefined {
    // If rows share a break index, the last one wins: with indexes 1, 2, 2, looking up 2 gives the
    // third row.
    return this.index?.levelBreaks.get(unitID)?.findLast(row => row.BreakIndex === index);
  }
  getHeroStarBreakConfig(unitID: number, index: number): HeroBreakRow | undefined {
    return this.index?.starBreaks.get(unitID)?.findLast(row => row.BreakIndex === index);
  }
}

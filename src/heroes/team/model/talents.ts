import type { ConfigRow } from '#framework/config/ConfigModule';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import type { HeroData } from '../HeroData';
import { type HeroBreakRow, HeroConfigManager } from './HeroConfigManager';

type TalentRow = ConfigRow<'HeroTalent' | 'HeroStarTalent'>;

/** A talent of a hero. Its state is from the time at which the list was made. */
export abstract class Talent<Row extends TalentRow = TalentRow> {
  UnitID = 0;
  IsUnlock = false;
  /** True if the talent requires a break. */
  IsBreakTalent = false;
  /** True if the row shows only a lock, without a description. */
  IsFullLock = false;
  Cfg!: Row;

  init(hero: HeroData, row: Row, isBreakTalent: boolean, isFullLock: boolean): this {
    this.UnitID = hero.UnitID;
    this.Cfg = row;
    this.IsUnlock = this.isReachedBy(hero);
    this.IsBreakTalent = isBreakTalent;
    this.IsFullLock = isFullLock;
    return this;
  }

  protected abstract isReachedBy(hero: HeroData): boolean;
  protected describe(prefix: string): string {
    const text = this.Cfg.LanguageKey && languageRawGet(prefix + this.Cfg.LanguageKey);
    return text ? Formatter.formatText(text, ...this.Cfg.LanguageParams) : '';
  }
}

/** A talent that unlocks at a hero level. */
export class HeroTalentData extends Talent<ConfigRow<'HeroTalent'>> {
  get UnlockLevel(): number {
    return this.Cfg.Level;
  }
  get LevelTalentDescription(): string {
    return this.describe('hero_level_desc_');
  }
  protected isReachedBy(hero: HeroData): boolean {
    return hero.Level >= this.UnlockLevel;
  }
}

/** A talent that unlocks at a number of stars. */
export class HeroStarTalentData extends Talent<ConfigRow<'HeroStarTalent'>> {
  get Star(): number {
    return this.Cfg.Star;
  }
  get StarTalentDescription(): string {
    return this.describe('hero_star_desc_');
  }
  protected isReachedBy(hero: HeroData): boolean {
    return hero.Star >= this.Star;
  }
}

/** A node of a hero's awakening, with its attributes. */
export class HeroAwakeTalentData {
  UnitID = 0;
  AwakeLevel = 0;
  AttrInfos: readonly pb.AttrInfo[] = [];
  /** The number in the path of the node's sign. */
  ResId = 0;
  /** The number in the path of the node's frame. */
  CategoryResId = 0;

  init(hero: HeroData, row: ConfigRow<'HeroAwakeTalent'>): this {
    this.UnitID = hero.UnitID;
    this.AwakeLevel = row.AwakeLevel;
    this.AttrInfos = row.AttrInfos;
    this.ResId = row.ResID;
    this.CategoryResId = row.CategoryResID;
    return this;
  }
}

/** A hero's breaks of one kind. `made` is their number so far; `isDue` is true if the hero has reached the next one. */
interface Breaks {
  made: number;
  isDue: boolean;
  row(index: number): HeroBreakRow | undefined;
}

/** The talents that the player can see: up to the hero's next break or, when that break is due, up to the one after it. */
function visibleTalents<Row extends TalentRow, T extends Talent<Row>>(
  hero: HeroData,
  rows: readonly Row[] | undefined,
  stepOf: (row: Row) => number,
  breaks: Breaks,
  Type: new () => T,
): T[] {
  const unbroken = breaks.row(1)?.BreakRange?.Min ?? Infinity;
  const range = breaks.row(breaks.made + (breaks.isDue ? 1 : 0))?.BreakRange;
  const last = Math.min(range?.Max ?? unbroken, hero.isAbleShowTeamBreak() ? Infinity : unbroken);
  return (rows ?? [])
    .filter(row => stepOf(row) <= last)
    .map(row => {
      const isBreakTalent = stepOf(row) > unbroken;
      return new Type().init(hero, row, isBreakTalent, isBreakTalent && breaks.isDue && stepOf(row) > (range?.Min ?? 0));
    });
}

export function levelTalentsOf(hero: HeroData): HeroTalentData[] {
  const tables = HeroConfigManager.Instance;
  const row = (index: number) => tables.getHeroLevelBreakConfig(hero.UnitID, index);
  const breaks = { made: hero.getLevelBreakIndex(), isDue: hero.isMeetLevelBreakCondition(), row };
  return visibleTalents(hero, tables.getHeroTalentConfig(hero.UnitID), ({ Level }) => Level, breaks, HeroTalentData);
}

export function starTalentsOf(hero: HeroData): HeroStarTalentData[] {
  const tables = HeroConfigManager.Instance;
  const row = (index: number) => tables.getHeroStarBreakConfig(hero.UnitID, index);
  const breaks = { made: hero.getStarBreakIndex(), isDue: hero.isMeetStarBreakCondition(), row };
  return visibleTalents(hero, tables.getHeroStarTalentConfig(hero.UnitID), ({ Star }) => Star, breaks, HeroStarTalentData);
}

export const awakeTalentsOf = (hero: HeroData): HeroAwakeTalentData[] =>
  (HeroConfigManager.Instance.getHeroAwakeTalentConfig(hero.UnitID) ?? []).map(row => new HeroAwakeTalentData().init(hero, row));

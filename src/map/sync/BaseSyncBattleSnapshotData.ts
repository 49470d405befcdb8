/*
 * Builds the protocol message for a snapshot as units are added, and remembers the enemy objects
 * behind it. The add methods check the ids, copy the current HP, buffs and hero levels into pooled
 * entries and push them to the one message. The unit lists serve a later batch, which needs the
 * objects and not their copied state; reading the message empties these lists, while units can
 * still be added to it afterwards.
 */
import { BattleTestConst } from '#framework/lists/MainConst';
import type { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import type { BattleUnit, EnemyHeroUnit, HeroUnit } from '../contracts';
import { isEnemyHero } from '../unitKinds';
import { BattlePoolMgr } from './BattlePoolMgr';

export const hasDebugInfo = (): boolean => GamePlatform.isByteDancePlatform() || BattleTestConst.AddBattleDebugLog;

/** State of the heroes and the sampled enemies at one time. */
export class BaseSyncBattleSnapshotData {
  private readonly info = BattlePoolMgr.Instance.getBattleSnapshotInfo();
  private readonly enemyHeroes: EnemyHeroUnit[] = [];
  private readonly monsters: BattleUnit[] = [];

  /** Both times are in milliseconds. */
  constructor(mapTime: number, serverTime: number) {
    this.info.SnapshotTime = Math.floor(mapTime);
    this.info.SrvTime = Math.floor(serverTime);
  }

  /**
   * Heroes aren't checked for duplicates, unlike enemies: adding one twice gives two entries.
   */
  addHero(hero: HeroUnit): void {
    if (!hero.UnitID || !hero.IndexID) return;
    const entry = heroEntry(hero);
    if (hasDebugInfo() && hero.Attribute) entry.HeroInfo = richInfoOf(hero);
    this.info.HeroSnapshotInfos.push(entry);
  }
  addEnemy(unit: BattleUnit, isStartCombat = false): void {
    if (isEnemyHero(unit)) this.addEnemyHero(unit, isStartCombat);
    else this.addMonsterUnit(unit, isStartCombat);
  }
  addEnemyHero(hero: EnemyHeroUnit, IsStartCombat = false): void {
    if (this.isNew(hero, this.enemyHeroes)) this.info.EnemyHeroSnapshotInfos.push(Object.assign(heroEntry(hero), { IsStartCombat }));
  }
  addMonsterUnit(unit: BattleUnit, IsStartCombat = false): void {
    // The first entry stands: adding a known unit again changes neither its HP nor IsStartCombat.
    if (!this.isNew(unit, this.monsters)) return;
    const entry = fillEntry(BattlePoolMgr.Instance.getMonsterSnapshotInfo(), unit);
    this.info.MonsterSnapshotInfos.push(Object.assign(entry, { UnitCategory: unit.Category, MonsterType: unit.UnitType, IsStartCombat }));
  }
  /**
   * Adds the unit to `remembered`, and returns true if it has no entry yet. A snapshot in a report has an empty list but may still start
   * the next batch, so the entries are checked instead.
   */
  private isNew<U extends BattleUnit>(unit: U, remembered: U[]): boolean {
    if (!unit.UnitID || !unit.IndexID) return false;
    // Runs before the check for an entry, so that a unit whose list was cleared is remembered
    // again even though its entry exists.
    if (!remembered.includes(unit)) remembered.push(unit);
    const isOfUnit = ({ UnitIndex }: { UnitIndex: number }): boolean => UnitIndex === unit.IndexID;
    // IndexID tells units with the same UnitID apart: two monsters with id 7 and indexes 31 and 32
    // get an entry each.
    return !this.info.EnemyHeroSnapshotInfos.some(isOfUnit) && !this.info.MonsterSnapshotInfos.some(isOfUnit);
  }

  getEnemyHeroUnitAry(): readonly EnemyHeroUnit[] {
    return this.enemyHeroes;
  }
  getMonsterUnitAry(): readonly BattleUnit[] {
    return this.monsters;
  }
  /** Returns the message, which is the same for every call, and clears the lists of units. */
  getBattleSnapshotInfo(): pb.BattleSnapshotInfo {
    // Empties the arrays in place, so an array obtained earlier from the getters is empty too;
    // copy it to keep it.
    this.enemyHeroes.length = this.monsters.length = 0;
    return this.info;
  }
}

function fillEntry<E extends pb.HeroSnapshotInfo | pb.MonsterSnapshotInfo>(entry: E, unit: BattleUnit): E {
  entry.UnitID = unit.UnitID;
  entry.UnitIndex = unit.IndexID;
  // Without attributes only the ids are filled in.
  if (!unit.Attribute) return entry;
  entry.CurHp = unit.Attribute.getHp();
  entry.BuffLogInfos = unit.getBuffLogInfos() ?? [];
  return entry;
}

function heroEntry(hero: HeroUnit | EnemyHeroUnit): pb.HeroSnapshotInfo {
  const entry = fillEntry(BattlePoolMgr.Instance.getHeroSnapshotInfo(), hero);
  const data = hero.Attribute?.getHeroData();
  return data ? Object.assign(entry, { Level: data.Level, Star: data.Star, AwakeLevel: data.AwakeLevel }) : entry;
}

function richInfoOf({ Attribute }: HeroUnit): pb.RichHeroInfo {
  const pool = BattlePoolMgr.Instance;
  const info = pool.getHeroRichInfo();
  for (const [AttrType, item] of Attribute.AttrMap)
    info.AttrInfos.push(Object.assign(pool.getHeroAttrInfo(), { AttrType, Value: item.getValue() }));
  const data = Attribute.getHeroData();
  // AttrInfos are kept even when the hero data for the brief part is missing.
  if (!data) return info;
  const { UnitID, Level, Star, AwakeLevel, AssistHeroID } = data;
  info.BriefHeroInfo = Object.assign(pool.getHeroBriefInfo(), {
    UnitID,
    Level,
    Star,
    AwakeLevel,
    AssistHeroID,
    BuffIDs: [...data.getBuffIDs()],
  });
  return info;
}

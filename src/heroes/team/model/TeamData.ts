import type { AttrEntry } from '#battle/units/attributes/AttributeUtility';
import { TestNewHeroConfig } from '#battle/units/core/testSwitches';
import { BaseDataProperty } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import type { DaemonData } from '#heroes/growth/daemons/DaemonData';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { HeroData } from '../HeroData';
import { TeamLevelData } from './TeamLevelData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GET_NEW_HERO]: [hero: HeroData];
  }
}

type Absent = null | undefined;

const logger = new Logger('TeamData');
const { ATTR_TYPE_TEAM_MEMBER } = pb.ATTR_TYPE;

/** Adds a hero to a list and its map, unless they already contain the hero. */
function addHero(hero: HeroData, list: HeroData[], map: Map<number, HeroData>): void {
  if (!map.has(hero.UnitID)) list.push(hero);
  map.set(hero.UnitID, hero);
}

/** All heroes in the game, the player's heroes, and the world's line-up. Each hero has one record, which all lists share. */
export class TeamData extends TeamLevelData {
  readonly AllHeroAry: HeroData[] = [];
  readonly AllHeroMap = new Map<number, HeroData>();
  readonly OwnHeroAry: HeroData[] = [];
  readonly OwnHeroMap = new Map<number, HeroData>();
  /** The line-up, in the order in which the heroes were added. */
  readonly StartingHeroAry: HeroData[] = [];
  readonly StartingHeroMap = new Map<number, HeroData>();
  /** Number of places in the line-up. */
  readonly StartingMax = new BaseDataProperty(0);
  /** Total power of the line-up. */
  readonly StartingPowerVal = new BaseDataProperty(0);
  LeaderUnitID = 0;
  startingMaxPowerHero: HeroData | undefined;
  readonly daemonList: DaemonData[] = [];
  readonly totalAttrAddition: pb.AttrInfo[] = [];

  private maxLevelHeroID = 0;
  private maxStarHeroID = 0;
  private lastShowHeroDeployTime = 0;
  /** Unit ids of new heroes whose records are being fetched. */
  private readonly arriving = new Set<number>();

  init(info: pb.RichTeamInfo | Absent): void {
    if (!info) {
      logger.error('Create team data failed. Invalid pb.IRichTeamInfo!');
      return;
    }
    this.initLevel(info);
    this.LeaderUnitID = info.LeaderUnitID;
    this.StartingMax.Value = info.StartingMax;
    for (const brief of info.BenchHeroInfos) this.takeOwned(brief)?.updateWithBriefInfo(brief);
    for (const rich of info.StartHeroInfos) {
      const hero = this.takeOwned(rich.BriefHeroInfo);
      if (!hero) continue;
      hero.updateWithRichInfo(rich);
      this.initStartingHeroAry(hero);
      this.onSetHeroInStarting(hero);
      hero.setLeader(hero.UnitID === this.LeaderUnitID);
      if (!TestNewHeroConfig.Switch || this.StartingHeroAry.length > 1) continue;
      dressAsTestHero(hero);
      if (TestNewHeroConfig.OnlyOneHero) break;
    }
  }
  /** Creates records for the heroes that the player doesn't have. */
  initAllHero(rows: readonly { readonly UnitID: number }[]): void {
    for (const { UnitID } of rows) {
      const hero = new HeroData(UnitID);
      const BriefHeroInfo = { UnitID, Level: 1, NextLevelConfig: {}, NextStartConfig: {}, NextAwakeConfig: {} };
      hero.updateWithRichInfo(new pb.RichHeroInfo({ BriefHeroInfo }));
      hero.IsRichInfoDirty = true;
      addHero(hero, this.AllHeroAry, this.AllHeroMap);
    }
  }
  /** Adds a hero to the lists of the player's heroes. */
  initOwnHeroAry(hero: HeroData): void {
    addHero(hero, this.OwnHeroAry, this.OwnHeroMap);
    addHero(hero, this.AllHeroAry, this.AllHeroMap);
  }
  /** Adds a hero to the lists of the line-up. */
  initStartingHeroAry(hero: HeroData): void {
    addHero(hero, this.StartingHeroAry, this.StartingHeroMap);
    this.initOwnHeroAry(hero);
  }

  private recordOf(unitID: number): HeroData | undefined {
    return this.AllHeroMap.get(unitID) ?? HeroData.tryCreate(unitID);
  }
  private takeOwned(brief: pb.BriefHeroInfo | null): HeroData | undefined {
    const hero = this.recordOf(brief?.UnitID ?? 0)?.setIsOwn(true);
    if (!hero) return undefined;
    this.initOwnHeroAry(hero);
    this.updateMaxHeroLevel(brief);
    this.updateMaxHeroStar(brief);
    return hero;
  }

  // --- heroes

  getHeroDataById(unitID: number): HeroData | undefined {
    return this.AllHeroMap.get(unitID);
  }
  getOwnHeroDataById(unitID: number): HeroData | undefined {
    return this.OwnHeroMap.get(unitID);
  }
  getOwnHeroAry(): HeroData[] {
    return this.OwnHeroAry;
  }
  isOwnHero(unitID: number): boolean {
    return this.OwnHeroMap.has(unitID);
  }
  isArriving(unitID: number): boolean {
    return this.arriving.has(unitID);
  }
  /** Adds a hero that the player has just got, as soon as the server has sent the record. */
  async addNewHero(unitID: number): Promise<void> {
    const hero = this.isOwnHero(unitID) || this.isArriving(unitID) ? undefined : this.recordOf(unitID);
    if (!hero) return;
    hero.setIsOwn(true).setNewHeroGetTime(GameTime.getGameTime());
    this.arriving.add(unitID);
    const reply = await services.TeamModule.requestHeroInfo(unitID);
    this.arriving.delete(unitID);
    if (!reply?.HeroInfo) return logger.error('[TeamData] addNewHero failed');
    hero.updateWithRichInfo(reply.HeroInfo);
    this.initOwnHeroAry(hero);
    TaskCenterModule.Instance.updateNewHero();
    EventManager.Instance.emit(EventEnum.GET_NEW_HERO, hero);
  }
  updateHero(info: pb.RichHeroInfo, resetAttributes = false): void {
    this.getHeroDataById(info.BriefHeroInfo?.UnitID ?? 0)?.updateWithRichInfo(info, resetAttributes);
  }

  updateMaxHeroLevel(info: pb.BriefHeroInfo | Absent): void {
    if (info && info.Level > (this.getMaxLevelHero()?.Level ?? 0)) this.maxLevelHeroID = info.UnitID;
  }
  updateMaxHeroStar(info: pb.BriefHeroInfo | Absent): void {
    if (info && info.Star > (this.getMaxStarHero()?.Star ?? 0)) this.maxStarHeroID = info.UnitID;
  }
  getMaxLevelHero(): HeroData | undefined {
    return this.getHeroDataById(this.maxLevelHeroID);
  }
  getMaxStarHero(): HeroData | undefined {
    return this.getHeroDataById(this.maxStarHeroID);
  }

  /** Stores the attributes that the whole team gains. */
  updateTotalAttrInfos(infos: readonly AttrEntry[] | Absent): void {
    if (!infos) return;
    if (this.OwnHeroAry.length < this.AllHeroAry.length) this.updateTotalAttrAddition(infos);
    for (const { AttrType, Value } of infos) if (AttrType === ATTR_TYPE_TEAM_MEMBER) this.StartingMax.Value += Value;
    for (const hero of this.OwnHeroAry) hero.updateAttrInfos(infos);
  }
  updateTotalAttrAddition(infos: readonly AttrEntry[]): void {
    for (const { AttrType, Value, Conditions } of infos) {
      if (AttrType === ATTR_TYPE_TEAM_MEMBER) continue;
      const total = this.totalAttrAddition.find(one => one.AttrType === AttrType);
      if (total) total.Value += Value;
      else this.totalAttrAddition.push(new pb.AttrInfo({ AttrType, Value, Conditions: [...(Conditions ?? [])] }));
    }
  }

  // --- the line-up

  getStartingHeroAry(): HeroData[] {
    return this.StartingHeroAry;
  }
  isTeamFull(): boolean {
    return this.StartingHeroAry.length >= this.StartingMax.Value;
  }
  /** Number of the player's heroes who aren't in the line-up. */
  getWatingHeroNum(): number {
    return this.OwnHeroAry.length - this.StartingHeroAry.length;
  }
  calcStartingHeroPower(): void {
    this.StartingPowerVal.Value = this.StartingHeroAry.reduce((sum, hero) => sum + hero.PowerVal, 0);
  }
  /** Marks a hero as lined up, and adds the hero's power. Doesn't add the hero to the lists. */
  onSetHeroInStarting(hero: HeroData | Absent, addPower = true): void {
    if (!hero) return;
    hero.setSelected(true);
    if (addPower) this.StartingPowerVal.Value += hero.PowerVal;
    if (hero.PowerVal > (this.startingMaxPowerHero?.PowerVal ?? -1)) this.startingMaxPowerHero = hero;
  }
  /**
   * Removes a hero from the line-up. If that was the leader, the strongest of the others becomes leader. Returns false for the last hero,
   * who can't be removed.
   */
  onSetHeroOffStarting(hero: HeroData | Absent, subtractPower = true): boolean {
    if (!hero || this.StartingHeroAry.length === 1) return false;
    this.dropFromStarting(hero);
    if (subtractPower) this.StartingPowerVal.Value -= hero.PowerVal;
    if (hero.IsLeader) {
      hero.setLeader(false);
      const newLeader = this.StartingHeroAry.reduce((best, next) => (next.PowerVal > best.PowerVal ? next : best));
      this.startingMaxPowerHero = newLeader;
      this.LeaderUnitID = newLeader.UnitID;
      newLeader.setLeader(true);
    }
    return true;
  }
  /** Removes a hero from the line-up's lists. Doesn't change the power or the leader. */
  dropFromStarting(hero: HeroData): void {
    hero.setSelected(false);
    if (this.StartingHeroMap.delete(hero.UnitID)) this.StartingHeroAry.splice(this.StartingHeroAry.indexOf(hero), 1);
  }
  setLeader(unitID: number): void {
    for (const hero of this.OwnHeroAry) hero.setLeader(hero.IsSelected && hero.UnitID === unitID);
  }
  /** Time (Unix seconds) at which the player last left the line-up's page. Heroes who joined later are marked as new. */
  getLastShowHeroDeployTime(): number {
    return this.lastShowHeroDeployTime;
  }
  setLastShowHeroDeployTime(time: number): void {
    this.lastShowHeroDeployTime = time;
  }
}

/** Gives a hero the picture and the skills of `TestNewHeroConfig`, to try out a new hero. */
function dressAsTestHero(hero: HeroData): void {
  const { ResID, Skills, PassiveSkillIDs } = TestNewHeroConfig;
  hero.ResID = ResID;
  hero.HeroSkillData.getCurSkillSpotData().clear();
  hero.HeroSkillData.init(
    1,
    Skills.map((SkillID, i) => ({ SkillIndex: i + 1, SkillID, SkillLevel: 1, HeroLevel: 1, PassiveSkillID: 0 })),
  );
  hero.updatePassiveSkillInfos(PassiveSkillIDs.map(SkillID => ({ SkillID })));
}

import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { waitUntil } from '#framework/util/waits';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import { BaseModule } from '#net/BaseModule';
import { GameNetService } from '#net/GameNetService';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import { NOVICE_MAP_ID, QUAY_PLACE_ID } from '#tasks/core/NoviceConfig';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { HeroData } from './HeroData';
import { HeroConfigManager } from './model/HeroConfigManager';
import type { HeroSkillSpotData } from './model/HeroSkillData';
import { assistantOrder, byPower, collectionOrder, linedUpFirst } from './model/heroOrders';
import { TeamConfigManager } from './model/TeamConfigManager';
import { TeamData } from './model/TeamData';
import { awakeTalentsOf, levelTalentsOf, starTalentsOf } from './model/talents';
import { TeamDaemons } from './TeamDaemons';
import { TeamGrowth } from './TeamGrowth';
import { TeamListener } from './TeamListener';
import { TeamRecords, takeSilently } from './TeamRecords';

declare module '#framework/services' {
  interface Services {
    TeamModule: TeamModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.TEAM_HERO_CHANGED]: [];
  }
}

/** One level of a skill, as listed by the views. */
export interface SkillEntry {
  heroData: HeroData;
  skillSpotData: HeroSkillSpotData;
  /** True if the hero's level unlocks it, false if the awakening does. */
  isHeroSkill: boolean;
}

const { MAP_PLACE_TYPE_VILLAGE, MAP_PLACE_TYPE_CAMP } = pb.MAP_PLACE_TYPE;

const POLL_MS = 100;

const currentMap = () => services.GameMapManager.CurMapManager;
const idsOf = (heroes: readonly HeroData[]): number[] => heroes.map(hero => hero.UnitID);

/**
 * The player's heroes and team. This class handles the login, red dots, the world's line-up and defeats. Its parts handle the rest. Their
 * methods are arrow functions, so that the module can expose them as its own.
 */
export class TeamModule extends BaseModule<TeamModule>() {
  /** Empty until the login. */
  readonly Data = new TeamData();

  private readonly records = new TeamRecords(this);
  readonly requestHeroInfo = this.records.requestHeroInfo;
  readonly GetHeroInfo = this.records.GetHeroInfo;
  readonly refreshHero = this.records.refreshHero;
  readonly updateOperationHero = this.records.updateOperationHero;
  readonly updateHeroInfo = this.records.updateHeroInfo;
  readonly updateHeroHandle = this.records.updateHeroHandle;

  private readonly growth = new TeamGrowth(this);
  readonly upgradeHero = this.growth.upgradeHero;
  readonly upgradeHeroStar = this.growth.upgradeHeroStar;
  readonly upgradeHeroAwake = this.growth.upgradeHeroAwake;
  readonly doHeroLevelBreak = this.growth.doHeroLevelBreak;
  readonly doHeroStarBreak = this.growth.doHeroStarBreak;
  readonly assistHero = this.growth.assistHero;
  readonly reqTeamLevelBreakInfo = this.growth.reqTeamLevelBreakInfo;
  readonly reqTeamLevelBreakTaskReward = this.growth.reqTeamLevelBreakTaskReward;
  readonly requestTeamLevelBreak = this.growth.requestTeamLevelBreak;

  private readonly daemons = new TeamDaemons(this);
  readonly getDaemonDataByID = this.daemons.getDaemonDataByID;
  readonly getDaemonData = this.daemons.getDaemonData;
  readonly getDaemonNum = this.daemons.getDaemonNum;
  readonly sortDaemonDataList = this.daemons.sortDaemonDataList;
  readonly getDaemonInfo = this.daemons.getDaemonInfo;
  readonly equipDaemon = this.daemons.equipDaemon;
  readonly relistWornDaemons = this.daemons.relistWornDaemons;
  readonly upgradeDaemonStar = this.daemons.upgradeDaemonStar;
  readonly updateDaemond = this.daemons.updateDaemond;
  readonly _updateDaemonInfo = this.daemons._updateDaemonInfo;

  readonly getTalentByHeroData = levelTalentsOf;
  readonly getStarTalentByHeroData = starTalentsOf;
  readonly getAwakeTalentByHeroData = awakeTalentsOf;
  /** Compares two heroes for sorting, the stronger one first. */
  readonly onPowerSort = byPower;

  private readonly listener = new TeamListener();
  private isSetUp = false;
  private isSelecting = false;
  /** Number of line-up requests without a reply. */
  private pendingLineUps = 0;
  private placeType: pb.MAP_PLACE_TYPE | undefined;
  private isOnQuay = false;
  private allSortHeros: readonly HeroData[] = [];

  onLoginSuccess({ TeamInfo }: pb.UserGameInfo): void {
    this.listener.init();
    const dots = RedDotModule.Instance;
    dots.registerReddot(RedDotEnum.RED_DOT_TYPE_SELECT_HERO);
    dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_HERO_MANAGE, RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_LEVEL);
    dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_HERO_MANAGE, RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_STAR);
    dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_HERO_EXCLUSIVE, RedDotEnum.RED_DOT_TYPE_HERO_ASSIST);
    dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_HERO_EXCLUSIVE, RedDotEnum.RED_DOT_TYPE_EXCLUSIVE_EQUIPMENT);
    if (this.isSetUp) return;
    this.isSetUp = true;

    TeamConfigManager.Instance.initConfigs();
    HeroConfigManager.Instance.initConfigs();
    UnitConfigManager.Instance.onInitUnitConfig();
    const { Data } = this;
    Data.init(TeamInfo);
    Data.initAllHero((ConfigModule.getConfigAry('HeroList') ?? []).filter(row => !Data.isOwnHero(row.UnitID)));
    AnalyticsService.Instance.onTeamLevelReport(String(Data.TeamLevel.Value));

    const events = EventManager.Instance;
    events.on(EventEnum.PROP_COUNT_CHANGED, this.heroManageRedDotCheck, this);
    events.on(EventEnum.UPDATE_HERO_UI, this.heroManageRedDotCheck, this);
    events.on(EventEnum.TEAM_LEVEL_CHANGED, this.heroManageRedDotCheck, this);
    events.on(EventEnum.TEAM_HERO_CHANGED, this.checkRedDots, this);
    events.on(EventEnum.FEATURE_UNLOCK_EVENT, this.checkRedDots, this);
    events.on(EventEnum.GET_NEW_HERO, this.checkRedDots, this);
    events.on(EventEnum.MAP_PLACE_CHANGED, this.onMapPlaceChanged, this);
    Data.StartingMax.addListener(() => this.selectedRedDotCheck());
    this.checkRedDots();
  }

  // --- reconnecting

  override readAnew(): Promise<unknown> {
    void this.restoreLineUp();
    return Promise.all([this.getDaemonInfo(), this.reqTeamLevelBreakInfo()]);
  }
  /**
   * Sends the line-up again after a reconnect, since only a login tells which one the server has. The second request sets the leader, see
   * `leaderFirst`.
   */
  private async restoreLineUp(): Promise<void> {
    for (let turn = 0; turn < 2; turn++) {
      await this.untilSettled();
      await GameNetService.Instance.sendReq(new pb.SetStartHeroReq({ UnitIDs: this.leaderFirst() }), { isQuiet: true });
    }
  }
  /** Fetches all heroes again. Called if a request that may have changed any of them got no reply. */
  async rereadHeroes(): Promise<void> {
    await this.records.rereadHeroes();
    this.relistWornDaemons();
  }
  syncTeamLevel(level: number): void {
    this.Data.syncTeamLevel(level);
  }
  /** Called when rewards may have brought experience. Their replies don't contain the level to which the team may have risen. */
  onExperienceGained(): void {
    services.GameMapManager.WorldMapManager?.getWorldSyncManager().requestTeamLevel();
  }
  /** Adds a hero from a reward. Returns false if the player has the hero already. */
  addRewardHero(unitID: number): boolean {
    if (this.Data.isOwnHero(unitID) || this.Data.isArriving(unitID)) return false;
    void this.Data.addNewHero(unitID);
    return this.Data.isArriving(unitID);
  }

  // --- red dots

  heroManageRedDotCheck(): void {
    const heroes = this.Data.OwnHeroAry;
    RedDotModule.Instance.light(
      RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_LEVEL,
      heroes.some(hero => hero.checkUpgradeLevelAble()),
    );
    RedDotModule.Instance.light(
      RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_STAR,
      heroes.some(hero => hero.checkUpgradeStarAble()),
    );
  }
  /** Lights the red dot if the line-up has a free place and there is a hero for it. */
  selectedRedDotCheck(): void {
    const isIdle = (hero: HeroData) => !hero.IsSelected && !hero.ToAssistHeroID;
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_SELECT_HERO, !this.Data.isTeamFull() && this.Data.OwnHeroAry.some(isIdle));
  }
  private checkRedDots(): void {
    this.heroManageRedDotCheck();
    this.selectedRedDotCheck();
  }

  // --- where the team stands

  /** Whether the team is in a village or a camp. */
  getIsSafePlace(): boolean {
    return this.getIsVillage() || this.placeType === MAP_PLACE_TYPE_CAMP;
  }
  getIsVillage(): boolean {
    return this.placeType === MAP_PLACE_TYPE_VILLAGE;
  }
  /** Whether the team is in the town. The quay counts as town once the mist between them has gone, since both then look like one place. */
  getIsInTown(): boolean {
    return this.getIsVillage() || (this.isOnQuay && !!services.GameMapManager.WorldMapManager?.isVillageFree);
  }
  private onMapPlaceChanged(place?: Pick<BasePlaceData, 'MapID' | 'PlaceID' | 'PlaceType'> | null): void {
    this.placeType = place?.PlaceType;
    this.isOnQuay = place?.MapID === NOVICE_MAP_ID && place.PlaceID === QUAY_PLACE_ID;
  }

  // --- the line-up

  getCurTeamHeroAry(): HeroData[] {
    return this.Data.StartingHeroAry;
  }
  setLeader(unitID: number): void {
    this.Data.setLeader(unitID);
    this.Data.LeaderUnitID = unitID;
    void this.untilSettled().then(() => this.setStartHero(this.leaderFirst()));
  }
  /**
   * Waits for the replies to all line-up requests. A line-up sent earlier would undo a pending change, and leave the team without a leader.
   */
  private async untilSettled(): Promise<void> {
    if (this.pendingLineUps) await waitUntil(() => !this.pendingLineUps, 0, POLL_MS);
  }
  /**
   * The line-up's unit ids, starting with the leader. When the server receives the heroes that it has already, it makes the first one
   * leader. Otherwise it keeps its leader.
   */
  private leaderFirst(): number[] {
    const team = this.Data.StartingHeroAry;
    return idsOf([...team.filter(hero => hero.IsLeader), ...team.filter(hero => !hero.IsLeader)]);
  }
  /** Only sends the request for a new line-up. `setStartHero` also applies the reply. */
  async requestSetStartHero(UnitIDs: number[]): Promise<pb.SetStartHeroRsp | null> {
    this.pendingLineUps++;
    try {
      return await this.sendReq(new pb.SetStartHeroReq({ UnitIDs }));
    } finally {
      this.pendingLineUps--;
    }
  }
  /** Changes the line-up. Returns false if that fails. */
  async setStartHero(unitIDs: number[]): Promise<boolean> {
    const reply = await this.requestSetStartHero(unitIDs);
    if (this.isValidRsp(reply)) this.updateHeroHandle(reply);
    return this.isValidRsp(reply);
  }

  /** Adds a hero to the line-up or removes one. Calls during a running change are refused, and the last hero can't be removed. */
  async setSelectHero(hero: HeroData, add: boolean): Promise<boolean> {
    const { Data } = this;
    if (this.isSelecting) return false;
    if (add && Data.isTeamFull()) {
      tell(languages.team_reached_max_tips);
      return false;
    }
    const others = Data.StartingHeroAry.filter(other => other !== hero);
    if (add === hero.IsSelected || (!add && !others.length)) return false;

    this.isSelecting = true;
    try {
      if (!(await this.setStartHero(idsOf(add ? [...others, hero] : others)))) return false;
      if (add) this.addToLineUp(hero);
      else if (Data.onSetHeroOffStarting(hero, false)) currentMap()?.onHeroUnitOffTeam(hero);
      EventManager.Instance.emit(EventEnum.TEAM_HERO_CHANGED);
      return true;
    } finally {
      this.isSelecting = false;
    }
  }
  /** Lines up the strongest heroes who don't assist others. Sends nothing if all of them are lined up already. */
  async onAutoSelectHero(): Promise<pb.SetStartHeroRsp | undefined> {
    const { Data } = this;
    const free = Data.OwnHeroAry.sort(this.onPowerSort).filter(hero => hero.ToAssistHeroID <= 0);
    const chosen = free.slice(0, Data.StartingMax.Value);
    if (chosen.every(hero => hero.IsSelected)) return undefined;
    const power = chosen.reduce((sum, hero) => sum + hero.PowerVal, 0);

    const reply = await this.requestSetStartHero(idsOf(chosen));
    if (!this.isValidRsp(reply)) return undefined;
    this.updateHeroInfo(reply.ChangeHeroInfo);
    for (const hero of Data.StartingHeroAry.filter(one => !chosen.includes(one)).reverse()) {
      Data.dropFromStarting(hero);
      // The server has chosen another leader, so this hero must not be leader when lined up again.
      hero.setLeader(false);
      currentMap()?.onHeroUnitOffTeam(hero);
    }
    for (const hero of chosen.filter(one => !one.IsSelected)) {
      hero.setNewHeroGetTime(-1);
      this.addToLineUp(hero);
    }
    Data.StartingPowerVal.Value = power;
    EventManager.Instance.emit(EventEnum.TEAM_HERO_CHANGED);
    return reply;
  }
  private addToLineUp(hero: HeroData): void {
    this.Data.onSetHeroInStarting(hero, false);
    this.Data.initStartingHeroAry(hero);
    currentMap()?.onHeroUnitEnterTeam(hero);
  }

  // --- defeat

  reportTeamDefeat(): void {
    void this.sendReq(new pb.ReportTeamDefeatReq());
  }
  /** Revives the team, for gems. */
  async resurgenceTeam(callback: (success: boolean, info?: pb.TeamRespawnInfo | null) => void): Promise<void> {
    const reply = await this.ask(new pb.RespawnTeamReq());
    if (!reply) return callback(false);
    takeSilently(reply.Rewards);
    callback(true, reply.RespawnInfo);
  }

  // --- lists

  getHeroDataById(unitID: number): HeroData | undefined {
    return this.Data.getHeroDataById(unitID);
  }
  /** All levels of a skill. `node` is the skill's number from 1, without the normal attack. */
  getHeroSkillItemData(node: number, heroData: HeroData): SkillEntry[] {
    return [heroData.HeroSkillData, heroData.HeroAwakeSkillData].flatMap(skills =>
      skills.AllSkillAry.filter(spot => spot.getSkillIndex() === node + 1).map(skillSpotData => ({
        heroData,
        skillSpotData,
        isHeroSkill: skills === heroData.HeroSkillData,
      })),
    );
  }
  /** Sorts the list in place, as do `sortHerosWithLineUp` and `sortHerosWithPowerUp`. */
  sortHeros(heroes: HeroData[]): HeroData[] {
    return heroes.sort(collectionOrder);
  }
  /** Sorts lined-up heroes first. */
  sortHerosWithLineUp(heroes: HeroData[]): HeroData[] {
    return heroes.sort(linedUpFirst);
  }
  /** Sorts the strongest heroes first. */
  sortHerosWithPowerUp(heroes: HeroData[]): HeroData[] {
    return heroes.sort(byPower);
  }
  getSortHeroList(): HeroData[] {
    return this.sortHeros([...this.Data.AllHeroAry]);
  }
  /** The heroes who could assist the given one. */
  getSortedAssistHeros(unitID: number): HeroData[] {
    return this.Data.OwnHeroAry.filter(hero => hero.UnitID !== unitID && hero.HeroConfig.AssistSwitch > 0).sort(assistantOrder);
  }
  /** The heroes in the order in which a window's arrows go through them. */
  getAllSortHeros(): readonly HeroData[] {
    return this.allSortHeros;
  }
  setAllSortHeros(heroes: readonly HeroData[]): void {
    this.allSortHeros = heroes;
  }
  /** Ids of heroes whom the handbook hides until the player has them. At present there are none. */
  getFilterHeroList(): readonly string[] {
    return [];
  }
  getFilterDaemonList(): readonly string[] {
    return [];
  }
}
provide('TeamModule', () => TeamModule.Instance);

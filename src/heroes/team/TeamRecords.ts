import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import type { HeroData } from './HeroData';
import { TeamData } from './model/TeamData';
import type { TeamModule } from './TeamModule';

/** What every reply that changes heroes has. */
export interface HeroChanges {
  readonly ChangeHeroInfo: pb.ChangeHeroInfo | null;
  readonly Rewards?: readonly pb.Reward[];
}

/** The ground floor of `TeamModule`: it keeps the heroes' records, and their units on the map, in step with the server. */
export abstract class TeamRecords extends BaseModule<TeamModule>() {
  /** Empty until the login. */
  readonly Data = new TeamData();

  getHeroDataById(unitID: number): HeroData | undefined {
    return this.Data.getHeroDataById(unitID);
  }
  /** Whether the hero is new to the player. */
  addRewardHero(unitID: number): boolean {
    if (this.Data.isOwnHero(unitID) || this.Data.isArriving(unitID)) return false;
    void this.Data.addNewHero(unitID);
    return this.Data.isArriving(unitID);
  }

  /** Of any hero; `level` counts for one that the player lacks. */
  async requestHeroInfo(UnitID: number, Level = 0): Promise<pb.GetRichHeroInfoRsp | undefined> {
    const reply = await this.sendReq(new pb.GetRichHeroInfoReq({ UnitID, Level }));
    return this.isValidRsp(reply) ? reply : undefined;
  }
  GetHeroInfo(hero: HeroData): Promise<pb.GetRichHeroInfoRsp | undefined> {
    return this.requestHeroInfo(hero.UnitID, hero.Level || 1);
  }
  /** Fetches the record if it is out of date. False when it stays so. */
  async refreshHero(hero: HeroData): Promise<boolean> {
    const info = hero.IsRichInfoDirty && (await this.GetHeroInfo(hero))?.HeroInfo;
    if (info) hero.updateWithRichInfo(info);
    return !hero.IsRichInfoDirty;
  }

  /** After a deed without an answer that may have changed any of them. */
  async rereadHeroes(): Promise<void> {
    const heroes = this.Data.getOwnHeroAry();
    await Promise.all(heroes.map(hero => this.rereadHero(hero)));
    this.Data.calcStartingHeroPower();
    services.GameMapManager.CurMapManager?.onUpdateAllHeroUnitAttribute(heroes.filter(hero => hero.IsSelected));
    EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI);
  }

  private async rereadHero(hero: HeroData): Promise<void> {
    hero.IsRichInfoDirty = true;
    const info = (await this.GetHeroInfo(hero))?.HeroInfo;
    if (!info) return;
    const { AwakeLevel } = hero;
    if (info.BriefHeroInfo) this.countGrowth(hero, info.BriefHeroInfo);
    hero.updateWithRichInfo(info);
    if (hero.AwakeLevel > AwakeLevel) EventManager.Instance.emit(EventEnum.HERO_UPGRADE_AWAKENING, hero);
  }
  /** Tasks and features wait for it, and nobody else tells them of a step whose answer never came. */
  private countGrowth({ Level, Star, AwakeLevel }: HeroData, brief: pb.BriefHeroInfo): void {
    const tasks = TaskCenterModule.Instance;
    if (brief.Level > Level) tasks.updateUpgradeHero(brief);
    if (brief.Star > Star) tasks.updateUpgradeHeroStar(brief);
    if (brief.AwakeLevel > AwakeLevel) tasks.updateUpgradeHeroAwake(brief);
    this.Data.updateMaxHeroLevel(brief);
    this.Data.updateMaxHeroStar(brief);
  }

  updateOperationHero(info: pb.RichHeroInfo | null): void {
    if (info) this.Data.updateHero(info);
  }
  /** Takes what the request has cost, then its changes. */
  updateHeroHandle({ Rewards, ChangeHeroInfo }: HeroChanges, operatedID = 0): void {
    this.takeSilently(Rewards);
    this.updateHeroInfo(ChangeHeroInfo, operatedID);
  }
  /** The record of the operated hero holds the result already. */
  updateHeroInfo(change: pb.ChangeHeroInfo | null | undefined, operatedID = 0): void {
    if (!change) return;
    const { OwnHeroAry, OwnHeroMap, StartingPowerVal } = this.Data;
    StartingPowerVal.Value = change.Power;
    const changed: HeroData[] = [];
    for (const hero of OwnHeroAry) {
      const rich = change.StartHeroInfos.find(info => info.BriefHeroInfo?.UnitID === hero.UnitID);
      if (rich) changed.push(hero);
      if (hero.UnitID === operatedID) continue;
      if (rich) hero.updateWithRichInfo(rich);
      const bench = change.BenchHeroInfos.find(info => info.UnitID === hero.UnitID);
      if (!bench) continue;
      hero.PowerVal = bench.Power;
      hero.IsRichInfoDirty = true;
      hero.updateElementAwakeInfo(bench.AwakeModuleInfo);
    }
    for (const hero of OwnHeroAry) hero.AssistHeroID = hero.ToAssistHeroID = 0;
    for (const [key, assistedID] of Object.entries(change.AssistHeroMap)) {
      const [assistant, assisted] = [OwnHeroMap.get(Number(key)), OwnHeroMap.get(assistedID)];
      if (assistant) assistant.ToAssistHeroID = assistedID;
      if (assisted) assisted.AssistHeroID = Number(key);
    }
    services.GameMapManager.CurMapManager?.onUpdateAllHeroUnitAttribute(changed);
  }

  protected takeSilently(rewards: readonly pb.Reward[] | undefined): void {
    RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
  }
}

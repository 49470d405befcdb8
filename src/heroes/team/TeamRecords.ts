import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { isLateSince } from '#net/lateAnswers';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import type { HeroData } from './HeroData';
import type { TeamModule } from './TeamModule';

/** The common fields of all replies that change heroes. */
export interface HeroChanges {
  readonly ChangeHeroInfo: pb.ChangeHeroInfo | null;
  readonly Rewards?: readonly pb.Reward[];
}

export function takeSilently(rewards: readonly pb.Reward[] | undefined): void {
  RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
}

/** Updates the heroes' records and their units on the map. */
export class TeamRecords {
  private readonly team: TeamModule;
  private lastChangeTime = 0;

  constructor(team: TeamModule) {
    this.team = team;
  }

  /** Fetches a hero's record. `Level` is used only if the player doesn't have the hero. */
  readonly requestHeroInfo = (UnitID: number, Level = 0): Promise<pb.GetRichHeroInfoRsp | undefined> =>
    this.team.ask(new pb.GetRichHeroInfoReq({ UnitID, Level }));
  readonly GetHeroInfo = (hero: HeroData): Promise<pb.GetRichHeroInfoRsp | undefined> => this.requestHeroInfo(hero.UnitID, hero.Level || 1);
  /** Fetches a hero's record if it is outdated. Returns false if the request fails. */
  readonly refreshHero = async (hero: HeroData): Promise<boolean> => {
    const info = hero.IsRichInfoDirty && (await this.GetHeroInfo(hero))?.HeroInfo;
    if (info) hero.updateWithRichInfo(info);
    return !hero.IsRichInfoDirty;
  };

  /** Fetches all heroes again. Called if a request that may have changed any of them got no reply. */
  readonly rereadHeroes = async (): Promise<void> => {
    const heroes = this.team.Data.getOwnHeroAry();
    await Promise.all(heroes.map(hero => this.rereadHero(hero)));
    this.lastChangeTime = Date.now();
    this.team.Data.calcStartingHeroPower();
    services.GameMapManager.CurMapManager?.onUpdateAllHeroUnitAttribute(heroes.filter(hero => hero.IsSelected));
    EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI);
  };

  private async rereadHero(hero: HeroData): Promise<void> {
    hero.IsRichInfoDirty = true;
    const info = (await this.GetHeroInfo(hero))?.HeroInfo;
    if (!info) return;
    const { AwakeLevel } = hero;
    if (info.BriefHeroInfo) this.countGrowth(hero, info.BriefHeroInfo);
    hero.updateWithRichInfo(info);
    if (hero.AwakeLevel > AwakeLevel) EventManager.Instance.emit(EventEnum.HERO_UPGRADE_AWAKENING, hero);
  }
  /** Reports growth to tasks and other features. This is needed for growth whose own reply was lost. */
  private countGrowth({ Level, Star, AwakeLevel }: HeroData, brief: pb.BriefHeroInfo): void {
    const tasks = TaskCenterModule.Instance;
    if (brief.Level > Level) tasks.updateUpgradeHero(brief);
    if (brief.Star > Star) tasks.updateUpgradeHeroStar(brief);
    if (brief.AwakeLevel > AwakeLevel) tasks.updateUpgradeHeroAwake(brief);
    this.team.Data.updateMaxHeroLevel(brief);
    this.team.Data.updateMaxHeroStar(brief);
  }

  /** Updates the hero whom the player has just strengthened. */
  readonly updateOperationHero = (info: pb.RichHeroInfo | null): void => {
    if (info) this.team.Data.updateHero(info);
  };
  /** Applies a reply's costs and its changes of heroes. */
  readonly updateHeroHandle = ({ Rewards, ChangeHeroInfo }: HeroChanges, operatedID = 0): void => {
    takeSilently(Rewards);
    this.updateHeroInfo(ChangeHeroInfo, operatedID);
  };
  /** Applies changes of heroes. The record of the hero `operatedID` is up to date already. */
  readonly updateHeroInfo = (change: pb.ChangeHeroInfo | null | undefined, operatedID = 0): void => {
    if (!change) return;
    const { OwnHeroAry, OwnHeroMap, StartingPowerVal } = this.team.Data;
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
      const assistant = OwnHeroMap.get(Number(key));
      const assisted = OwnHeroMap.get(assistedID);
      if (assistant) assistant.ToAssistHeroID = assistedID;
      if (assisted) assisted.AssistHeroID = Number(key);
    }
    services.GameMapManager.CurMapManager?.onUpdateAllHeroUnitAttribute(changed);
    // Another request has changed the heroes since this one was sent, so the reply may be outdated.
    if (isLateSince(change, this.lastChangeTime)) void this.rereadHeroes();
    this.lastChangeTime = Date.now();
  };
}

import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tell } from '#ui/helpers/tell';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroData } from './HeroData';
import { TeamDaemons } from './TeamDaemons';

/** Which growth it was. Other features name none. */
export type HeroUpdate = Partial<Record<'upgradeLevel' | 'upgradeStar' | 'levelBreak' | 'starBreak', boolean>>;

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.UPDATE_HERO_UI]: [update?: HeroUpdate];
    [EventEnum.HERO_UPGRADE_AWAKENING]: [hero: HeroData];
    [EventEnum.TEAM_LEVEL_BREAK_SUCCESS]: [];
  }
}

type GrowthReply = pb.HeroUpgradeLevelRsp | pb.HeroUpgradeAwakeRsp | pb.HeroLevelBreakRsp | pb.HeroStarBreakRsp;

const announce = (update: HeroUpdate): void => EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI, update);

/** The floor of `TeamModule` that makes heroes and team grow. Every request answers whether the server agreed. */
export abstract class TeamGrowth extends TeamDaemons {
  async upgradeHero(hero: HeroData): Promise<boolean> {
    const { UnitID } = hero;
    const reply = await this.sendReq(new pb.HeroUpgradeLevelReq({ UnitID }));
    const brief = reply?.UpgradeHeroInfo?.BriefHeroInfo;
    if (!this.isValidRsp(reply) || !brief) return false;
    TaskCenterModule.Instance.updateUpgradeHero(brief);
    this.takeGrowth(reply, UnitID);
    announce({ upgradeLevel: true });
    return true;
  }
  /** The hero changes behind the window that celebrates it, and the rest of the team when that closes. */
  async upgradeHeroStar(hero: HeroData): Promise<boolean> {
    const reply = await this.sendReq(new pb.HeroUpgradeStarReq({ UnitID: hero.UnitID }));
    const brief = reply?.UpgradeHeroInfo?.BriefHeroInfo;
    if (!this.isValidRsp(reply) || !reply.UpgradeHeroInfo || !brief) return false;
    TaskCenterModule.Instance.updateUpgradeHeroStar(brief);
    this.Data.updateMaxHeroStar(brief);
    this.takeSilently(reply.Rewards);
    const finish = (): void => {
      this.updateHeroInfo(reply.ChangeHeroInfo, hero.UnitID);
      announce({ upgradeStar: true });
    };
    await GameViewCtrl.Instance.showHeroUpgradeSuccView(hero, reply.UpgradeHeroInfo, finish);
    if (hero.Star === brief.Star) return true;
    // The window couldn't open.
    this.updateOperationHero(reply.UpgradeHeroInfo);
    finish();
    return true;
  }
  async upgradeHeroAwake(hero: HeroData): Promise<boolean> {
    const reply = await this.sendReq(new pb.HeroUpgradeAwakeReq({ UnitID: hero.UnitID }));
    const brief = reply?.UpgradeHeroInfo?.BriefHeroInfo;
    if (!this.isValidRsp(reply) || !brief) return false;
    TaskCenterModule.Instance.updateUpgradeHeroAwake(brief);
    this.takeGrowth(reply, hero.UnitID);
    EventManager.Instance.emit(EventEnum.HERO_UPGRADE_AWAKENING, hero);
    return true;
  }
  async doHeroLevelBreak(hero: HeroData): Promise<boolean> {
    const request = new pb.HeroLevelBreakReq({ UnitID: hero.UnitID, BreakIndex: hero.getLevelBreakIndex() });
    return this.takeBreak(await this.sendReq(request), hero, { levelBreak: true });
  }
  async doHeroStarBreak(hero: HeroData): Promise<boolean> {
    const request = new pb.HeroStarBreakReq({ UnitID: hero.UnitID, BreakIndex: hero.getStarBreakIndex() });
    return this.takeBreak(await this.sendReq(request), hero, { starBreak: true });
  }
  async assistHero(UnitID: number, AssistUnitID: number): Promise<boolean> {
    const reply = await this.sendReq(new pb.AssistHeroReq({ UnitID, AssistUnitID }));
    if (this.isValidRsp(reply)) this.updateHeroHandle(reply);
    else if (reply) tell(languages.assist_failed);
    return this.isValidRsp(reply);
  }

  private takeBreak(reply: GrowthReply | null, hero: HeroData, update: HeroUpdate): boolean {
    if (!this.isValidRsp(reply)) return false;
    this.takeGrowth(reply, hero.UnitID);
    tell(languages.team_level_break_succ_view_title);
    announce(update);
    return true;
  }
  private takeGrowth(reply: GrowthReply, unitID: number): void {
    this.updateOperationHero(reply.UpgradeHeroInfo);
    this.updateHeroHandle(reply, unitID);
    this.Data.updateMaxHeroLevel(reply.UpgradeHeroInfo?.BriefHeroInfo);
  }

  // --- the team's level

  syncTeamLevel(level: number): void {
    this.Data.syncTeamLevel(level);
  }
  /** Fetches the tasks of the next break. It also tells of one that was made unheard. */
  async reqTeamLevelBreakInfo(): Promise<boolean> {
    const reply = await this.sendReq(new pb.GetTeamLevelBreakInfoReq());
    if (!this.isValidRsp(reply)) return false;
    const made = reply.BreakInfo?.BreakIndex ?? 0;
    if (made > this.Data.getLevelBreakIndex()) this.onBreakMade(made, this.Data.MaxTeamLevel + 1);
    this.Data.parseTaskInfo(reply);
    return true;
  }
  override readAnew(): Promise<unknown> {
    return Promise.all([super.readAnew(), this.reqTeamLevelBreakInfo()]);
  }
  async reqTeamLevelBreakTaskReward(TaskID: number): Promise<void> {
    const reply = await this.sendReq(new pb.TeamLevelBreakTaskRewardReq({ TaskID }));
    if (!this.isValidRsp(reply)) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.Data.setTaskCompleted(TaskID);
  }
  async requestTeamLevelBreak(): Promise<boolean> {
    const BreakIndex = this.Data.getLevelBreakIndex() + 1;
    const reply = await this.sendReq(new pb.TeamLevelBreakReq({ BreakIndex }));
    if (!this.isValidRsp(reply)) {
      tellRefusal(reply);
      return false;
    }
    this.updateHeroInfo(reply.ChangeHeroInfo);
    this.takeSilently(reply.Rewards);
    this.onBreakMade(BreakIndex, reply.Level);
    return true;
  }
  private onBreakMade(index: number, level: number): void {
    // A page that was asked meanwhile may have told of it.
    if (index === this.Data.getLevelBreakIndex()) return;
    this.Data.setLevelBreakIndex(index);
    this.Data.clearTaskItemDataList();
    this.syncTeamLevel(level);
    EventManager.Instance.emit(EventEnum.TEAM_LEVEL_BREAK_SUCCESS);
    void GameViewCtrl.Instance.showTeamLevelBreakSuccessView();
  }
}

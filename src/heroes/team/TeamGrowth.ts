/*
 * Sends the requests for growth and applies their replies to the team's records. A refused or lost
 * request leaves the records as they are and returns false. After an accepted one, the records are
 * updated first and the events are emitted afterwards, so listeners read the new values. Most hero
 * requests share takeGrowth, while both ways of learning about a team break end in onBreakMade.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { untilQuietFor } from '#items/rewards/quietMoment';
import { RewardManager } from '#items/rewards/RewardManager';
import { markLate } from '#net/lateAnswers';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tell } from '#ui/helpers/tell';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroData } from './HeroData';
import type { TeamModule } from './TeamModule';
import { takeSilently } from './TeamRecords';

/** The kind of growth in an `UPDATE_HERO_UI` event. Other features emit the event with an empty object, or without one. */
export type HeroUpdate = Partial<Record<'upgradeLevel' | 'upgradeStar' | 'levelBreak' | 'starBreak', boolean>>;

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.UPDATE_HERO_UI]: [update?: HeroUpdate];
    [EventEnum.HERO_UPGRADE_AWAKENING]: [hero: HeroData];
    [EventEnum.TEAM_LEVEL_BREAK_SUCCESS]: [];
  }
}

/**
 * The star upgrade's reply is left out because upgradeHeroStar applies its parts at different
 * times instead of passing them to takeGrowth.
 */
type GrowthReply = pb.HeroUpgradeLevelRsp | pb.HeroUpgradeAwakeRsp | pb.HeroLevelBreakRsp | pb.HeroStarBreakRsp;

const announce = (update: HeroUpdate): void => EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI, update);

/** The requests that make heroes and the team grow. Each returns whether the server accepted it. */
export class TeamGrowth {
  private readonly team: TeamModule;

  constructor(team: TeamModule) {
    this.team = team;
  }

  readonly upgradeHero = async (hero: HeroData): Promise<boolean> => {
    const { UnitID } = hero;
    const reply = await this.team.ask(new pb.HeroUpgradeLevelReq({ UnitID }));
    const brief = reply?.UpgradeHeroInfo?.BriefHeroInfo;
    // A reply without the hero's brief info counts as a failure, and nothing from it is applied.
    if (!brief) return false;
    TaskCenterModule.Instance.updateUpgradeHero(brief);
    this.takeGrowth(reply, UnitID);
    announce({ upgradeLevel: true });
    return true;
  };
  /** Raises a hero's stars. The hero's record is updated when the result window opens, and the rest of the team when it closes. */
  readonly upgradeHeroStar = async (hero: HeroData): Promise<boolean> => {
    const reply = await this.team.ask(new pb.HeroUpgradeStarReq({ UnitID: hero.UnitID }));
    const brief = reply?.UpgradeHeroInfo?.BriefHeroInfo;
    if (!reply?.UpgradeHeroInfo || !brief) return false;
    TaskCenterModule.Instance.updateUpgradeHeroStar(brief);
    // Uses the reply's brief info, since the hero's own record still has the former star here.
    this.team.Data.updateMaxHeroStar(brief);
    takeSilently(reply.Rewards);
    const finish = (): void => {
      this.team.updateHeroInfo(reply.ChangeHeroInfo, hero.UnitID);
      announce({ upgradeStar: true });
    };
    await GameViewCtrl.Instance.showHeroUpgradeSuccView(hero, reply.UpgradeHeroInfo, finish);
    // Tells whether the window has applied the upgrade. If a hero rises from 3 to 4 stars,
    // hero.Star is 4 once the record is updated; if it is still 3, the steps below do the window's
    // work, including finish.
    if (hero.Star === brief.Star) return true;
    // The window couldn't open, so the changes are applied here.
    this.team.updateOperationHero(reply.UpgradeHeroInfo);
    finish();
    return true;
  };
  readonly upgradeHeroAwake = async (hero: HeroData): Promise<boolean> => {
    const reply = await this.team.ask(new pb.HeroUpgradeAwakeReq({ UnitID: hero.UnitID }));
    const brief = reply?.UpgradeHeroInfo?.BriefHeroInfo;
    if (!brief) return false;
    TaskCenterModule.Instance.updateUpgradeHeroAwake(brief);
    this.takeGrowth(reply, hero.UnitID);
    EventManager.Instance.emit(EventEnum.HERO_UPGRADE_AWAKENING, hero);
    return true;
  };
  readonly doHeroLevelBreak = async (hero: HeroData): Promise<boolean> => {
    // The index sent is the number of breaks already made, so a hero with 2 breaks sends 2. The
    // team's own request sends the number of the break to be made, which would be 3.
    const request = new pb.HeroLevelBreakReq({ UnitID: hero.UnitID, BreakIndex: hero.getLevelBreakIndex() });
    return this.takeBreak(await this.team.ask(request), hero, { levelBreak: true });
  };
  readonly doHeroStarBreak = async (hero: HeroData): Promise<boolean> => {
    const request = new pb.HeroStarBreakReq({ UnitID: hero.UnitID, BreakIndex: hero.getStarBreakIndex() });
    return this.takeBreak(await this.team.ask(request), hero, { starBreak: true });
  };
  /** Makes the hero `AssistUnitID` assist the hero `UnitID`. */
  readonly assistHero = async (UnitID: number, AssistUnitID: number): Promise<boolean> => {
    // Sent with sendReq so that a refusal can be told in words of its own. Without any reply, the
    // method returns false and says nothing.
    const reply = await this.team.sendReq(new pb.AssistHeroReq({ UnitID, AssistUnitID }));
    if (this.team.isValidRsp(reply)) this.team.updateHeroHandle(reply);
    else if (reply) tell(languages.assist_failed);
    return this.team.isValidRsp(reply);
  };

  private takeBreak(reply: GrowthReply | undefined, hero: HeroData, update: HeroUpdate): boolean {
    if (!reply) return false;
    this.takeGrowth(reply, hero.UnitID);
    tell(languages.team_level_break_succ_view_title);
    announce(update);
    return true;
  }
  /**
   * Applies a reply in full: first the hero who has grown, then the other changes that the reply
   * brings, then the team's highest hero level. Callers announce the growth only after this.
   */
  private takeGrowth(reply: GrowthReply, unitID: number): void {
    this.team.updateOperationHero(reply.UpgradeHeroInfo);
    this.team.updateHeroHandle(reply, unitID);
    this.team.Data.updateMaxHeroLevel(reply.UpgradeHeroInfo?.BriefHeroInfo);
  }

  // --- the team's level

  /** Fetches the tasks of the next break. Also applies a break that was made although its reply was lost. */
  readonly reqTeamLevelBreakInfo = async (): Promise<boolean> => {
    const reply = await this.team.ask(new pb.GetTeamLevelBreakInfoReq());
    if (!reply) return false;
    const made = reply.BreakInfo?.BreakIndex ?? 0;
    // The server counts more breaks than the client, so an earlier break succeeded unnoticed.
    if (made > this.team.Data.getLevelBreakIndex()) {
      markLate(reply, undefined);
      // The reply has no level. The team may already have a higher one than the break has brought.
      const { TeamLevel, MaxTeamLevel } = this.team.Data;
      // With the team at level 20 and a maximum of 20, the break must have led to 21. If the team
      // is already at 22, it stays there. Both values are read before onBreakMade changes the
      // break index.
      this.onBreakMade(made, Math.max(TeamLevel.Value, MaxTeamLevel + 1), reply);
    }
    // Has to follow onBreakMade, which clears the task list and would otherwise wipe the tasks
    // just received.
    this.team.Data.parseTaskInfo(reply);
    return true;
  };
  readonly reqTeamLevelBreakTaskReward = async (TaskID: number): Promise<void> => {
    const reply = await this.team.ask(new pb.TeamLevelBreakTaskRewardReq({ TaskID }));
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    this.team.Data.setTaskCompleted(TaskID);
  };
  readonly requestTeamLevelBreak = async (): Promise<boolean> => {
    // Fixed before the request is sent. If reqTeamLevelBreakInfo applies the same break during the
    // wait, onBreakMade finds this index already set and does nothing; an index computed after the
    // wait would count the break twice.
    const BreakIndex = this.team.Data.getLevelBreakIndex() + 1;
    const reply = await this.team.sendReq(new pb.TeamLevelBreakReq({ BreakIndex }));
    if (!this.team.isValidRsp(reply)) {
      tellRefusal(reply);
      return false;
    }
    this.team.updateHeroInfo(reply.ChangeHeroInfo);
    takeSilently(reply.Rewards);
    this.onBreakMade(BreakIndex, reply.Level, reply);
    return true;
  };
  /**
   * Applies a team break once, whichever reply reports it first. The index is set before the
   * level, and both before the event, so listeners find a consistent state.
   */
  private onBreakMade(index: number, level: number, answer: object): void {
    // Another request may have applied the break already.
    if (index === this.team.Data.getLevelBreakIndex()) return;
    this.team.Data.setLevelBreakIndex(index);
    this.team.Data.clearTaskItemDataList();
    this.team.syncTeamLevel(level);
    EventManager.Instance.emit(EventEnum.TEAM_LEVEL_BREAK_SUCCESS);
    // Not awaited, so the request returns its result without waiting for the success window.
    void untilQuietFor(answer).then(() => GameViewCtrl.Instance.showTeamLevelBreakSuccessView());
  }
}

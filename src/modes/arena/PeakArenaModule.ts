/*
 * Exchanges requests with the server for the peak arena, and finds out whether a season has begun.
 * Loading, rereading and the status check share one request method, which fills `Data`; attacks
 * and line-ups then take the season id from there. Starting a fight goes through the base class,
 * which prepares the battle data that the completion report reads. Saved attack line-ups and
 * updated targets are announced by events, after `Data` has changed.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatTime } from '#framework/text/utilityTexts';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { BaseArenaModule, type FightEnd, type LineUps } from './BaseArenaModule';
import { PeakArenaData } from './data/PeakArenaData';
import type { PeakArenaUserRankData } from './data/peakRecords';

declare module '#framework/services' {
  interface Services {
    PeakArenaModule: PeakArenaModule;
  }
}
/**
 * The tuples list the arguments that listeners receive. The power event has none, so its listeners
 * have to read the new value from `Data`.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PEAK_ARENA_SELF_ATK_POWER_CHANGE]: [];
    [EventEnum.PEAK_ARENA_TARGET_INFO_CHANGE]: [roleID: string];
  }
}

const { PEAK_ARENA_STATUS_INIT } = pb.PEAK_ARENA_STATUS_TYPE;
const ARENA_BUILDING = 4000012;
/** Seconds between two requests that check whether a season has begun. */
const POLL_GAP = 60;

/** The peak arena, a ladder for players of several servers. */
export class PeakArenaModule extends BaseArenaModule<PeakArenaModule>() {
  readonly Data = new PeakArenaData();
  /**
   * Game time of the latest status check. It starts at 0 so that the first check sends its request
   * at once.
   */
  private lastReqTime = 0;
  /** The latest request for the season's status. Concurrent callers await the same request. */
  private statusRequest: Promise<void> | undefined;
  /**
   * Written only by `askStatus`, so loading the season by another path doesn't end the polling.
   */
  private lastSeasonStatus: pb.PEAK_ARENA_STATUS_TYPE = PEAK_ARENA_STATUS_INIT;

  peakSystemIsOpen(): boolean {
    // Counts as closed while there is no world map manager.
    return GameMapManager.Instance.WorldMapManager?.isBuildingUnlock(ARENA_BUILDING) ?? false;
  }

  /** Whether a season has begun. Once one has, no more requests are sent. */
  async peakSeasonIsStart(): Promise<boolean> {
    // Comes first, so that a locked building causes no request and doesn't use up the waiting
    // time.
    if (!this.peakSystemIsOpen()) return false;
    const now = GameTime.getGameTime();
    // After a request at 1000 that found no season, calls up to 1059 reuse its outcome, and a call
    // at 1060 asks again.
    if (this.lastSeasonStatus === PEAK_ARENA_STATUS_INIT && now - this.lastReqTime >= POLL_GAP) {
      // Set before the reply arrives, so that calls made meanwhile don't send a second request. A
      // failed request uses up the gap as well.
      this.lastReqTime = now;
      this.statusRequest = this.askStatus();
    }
    // Waits if the request is still under way. Without this, a caller would get the status from
    // before the reply.
    await this.statusRequest;
    return this.lastSeasonStatus !== PEAK_ARENA_STATUS_INIT;
  }
  private async askStatus(): Promise<void> {
    const reply = await this.loadSeason();
    // A missing reply or season counts as not begun, which keeps the polling going.
    this.lastSeasonStatus = reply?.SeasonInfo?.SeasonStatus ?? PEAK_ARENA_STATUS_INIT;
  }

  async initArenaData(): Promise<void> {
    await this.loadSeason();
  }

  /**
   * Returns the reply whatever its code, but only a valid one changes `Data`.
   */
  private async loadSeason(): Promise<pb.GetPeakArenaInfoRsp | null> {
    const reply = await this.sendReq(new pb.GetPeakArenaInfoReq());
    if (this.isValidRsp(reply)) this.Data.init(reply.SeasonInfo);
    return reply;
  }

  protected override get roundEnd(): number {
    return this.Data.seasonStatusTime;
  }
  override readAnew(): Promise<unknown> {
    return this.loadSeason();
  }

  /** Starts a fight, and returns the reply whatever its code. */
  startAttackArenaTarget(target: PeakArenaUserRankData, IsFree: boolean): Promise<pb.StartAttackPeakArenaTargetRsp | null> {
    // Both ranks are the ones this client last received. `selfRank` is 0 for an unranked player.
    const request = new pb.StartAttackPeakArenaTargetReq({
      SeasonID: this.Data.seasonID,
      TargetRoleID: target.getTargetRoleID(),
      IsRevenge: target.isRevenge,
      TargetRank: target.rankIndex,
      SelfRank: this.Data.selfRank,
      IsFree,
    });
    return this.startAttack(request, target);
  }

  /** Whether somebody else's fight locks the target. A fight of the player's own, left open by a lost reply, doesn't count. */
  isLocked(target: PeakArenaUserRankData): boolean {
    // If the reply to an attack on a player is lost, the server may hold that player locked for
    // this very fight. The target then has to stay open to attack, because attacking it again is
    // what makes `startAttack` resend the earlier request and resume the fight.
    const { unansweredRun } = this;
    // The class check also covers the case without an unanswered run, and allows `TargetRoleID` to
    // be read.
    const isOwn = unansweredRun instanceof pb.StartAttackPeakArenaTargetReq && unansweredRun.TargetRoleID === target.getTargetRoleID();
    return target.isLocked && !isOwn;
  }

  /** Reports the fight. Any reply ends the fight; if the server refuses, the result shows a defeat. */
  async onCompleteArenaBattle(end: FightEnd): Promise<pb.CompleteAttackPeakArenaTargetRsp | undefined> {
    // Takes the target and the time limit from the battle data set at the start. With a limit of
    // 90 seconds and 30 left, `BattleTime` is 60.
    const request = new pb.CompleteAttackPeakArenaTargetReq(this.completionOf(end));
    // Read before the reply's rank info is stored, as `selfRank` reflects the current record.
    const beforeRankIndex = this.Data.selfRank;
    const reply = await this.sendReq(request, { forRun: true });
    end.onSyncDone(!!reply);
    if (!reply) return undefined;
    // A reply without a head counts as an error too, since its code is then `undefined`.
    const isBattleError = reply.Head?.Code !== 0;
    this.book(reply.Rewards);
    this.Data.setSelfArenaRankData(reply.SelfUserRankInfo);
    // Passing `isBattleError` also keeps `showResult` from presenting a refused fight as one that
    // ran out of time.
    await this.showResult({
      isWin: end.isWin && !isBattleError,
      isBattleError,
      beforeRankIndex,
      afterRankIndex: reply.SelfUserRankInfo?.RankIndex,
      rewards: reply.Rewards,
      battleTime: request.BattleTime,
      showCallBack: () => tellIfTooLate(reply),
      closeCallBack: () => void end.quit(),
    });
    return reply;
  }

  async setArenaHeroTeam(lineUps: LineUps): Promise<boolean> {
    const isSaved = await this.saveLineUps(new pb.SetPeakArenaHeroTeamReq({ SeasonID: this.Data.seasonID, ...lineUps }), lineUps);
    // An empty attack line-up isn't stored, and a change of defence alone doesn't concern this
    // event.
    if (isSaved && lineUps.AttackHeroUnitIDs?.length) EventManager.Instance.emit(EventEnum.PEAK_ARENA_SELF_ATK_POWER_CHANGE);
    return isSaved;
  }

  async getTargetInfo(TargetRoleID: string): Promise<PeakArenaUserRankData | undefined> {
    if (!TargetRoleID) return undefined;
    const reply = await this.ask(new pb.GetPeakArenaTargetInfoReq({ TargetRoleID }));
    // The record is updated before the event goes out, so listeners find the new data.
    const target = reply ? this.Data.updateTargetUserRankData(TargetRoleID, reply.TargetInfo) : undefined;
    if (target) EventManager.Instance.emit(EventEnum.PEAK_ARENA_TARGET_INFO_CHANGE, TargetRoleID);
    return target;
  }

  /**
   * The caller names the season, so it needn't be the one in `Data`. The entries stay protocol
   * messages, unlike those of the normal arena.
   */
  async getArenaBriefReportListInfo(SeasonID: number, IsAttacking: boolean): Promise<pb.BriefArenaReportInfo[] | undefined> {
    return (await this.ask(new pb.GetPeakArenaBriefReportListInfoReq({ SeasonID, IsAttacking })))?.BriefArenaReportInfos;
  }

  /**
   * Gives null both for a failed request and for a reply without a report.
   */
  async getArenaRichReportInfo(SeasonID: number, ArenaReportID: number): Promise<pb.RichArenaReportInfo | null> {
    const reply = await this.ask(new pb.GetPeakArenaRichReportInfoReq({ SeasonID, ArenaReportID }));
    return reply?.RichArenaReportInfo ?? null;
  }

  getRankStr(rank: number): string {
    return Formatter.formatText(languages.peak_arena_rank_tittle, rank);
  }
}
provide('PeakArenaModule', () => PeakArenaModule.Instance);

function tellIfTooLate({ Head, InvalidFightEndTime: end }: pb.CompleteAttackPeakArenaTargetRsp): void {
  // Other codes, and a reply without an end time, show no popup. The time comes in seconds and is
  // formatted from milliseconds, so 3600 is passed on as 3600000.
  if (Head?.Code !== pb.ERR_CODE.ERR_CODE_PEAK_ARENA_COMPLETE_OVER_SEASON_FIGHT_TIME || end <= 0) return;
  void GameViewCtrl.Instance.showConfirmPopup({
    title: languages.common_tip,
    richContent: Formatter.formatText(languages.peak_arena_beyond_settle_time_tip, formatTime(end * 1000, 'HH:mm:ss')),
    okTxt: languages.peak_arena_continue_name,
    hideCancel: true,
  });
}

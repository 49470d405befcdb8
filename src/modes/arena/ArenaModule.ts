/*
 * Exchanges requests with the server for the normal arena and keeps the season, the opponents on
 * offer and the player's standing in `Data`. A fight takes two steps: the start goes through the
 * base class, which stores the opponent and the time limit, and the completion later builds its
 * report from them. The season has to be loaded before the other requests, since they take its id
 * from `Data`, where it is 0 until then.
 */
import { GameTime } from '#framework/clock/GameTime';
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { formatTime_hour } from '#framework/text/utilityTexts';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { BaseArenaModule, type FightEnd, type LineUps } from './BaseArenaModule';
import { ArenaData } from './data/ArenaData';
import type { Opponent } from './data/BaseArenaData';
import { BriefArenaReportData } from './reports/briefReports';

declare module '#framework/services' {
  interface Services {
    ArenaModule: ArenaModule;
  }
}

/**
 * Spelled like the requests' field, so that the literals below can use the shorthand.
 */
const ArenaType = pb.ARENA_TYPE.ARENA_TYPE_NORMAL;

/** The normal arena, where the player chooses among opponents on offer. */
export class ArenaModule extends BaseArenaModule<ArenaModule>() {
  readonly Data = new ArenaData();

  /**
   * A getter, so that a request carries the id of the season loaded last.
   */
  private get season() {
    return { ArenaType, SeasonID: this.Data.seasonID };
  }

  async initArenaData(): Promise<void> {
    const reply = await this.ask(new pb.GetArenaInfoReq({ ArenaType }));
    // Without a reply, the cached season stays in place.
    if (reply) this.Data.init(reply.ArenaSeasonInfo);
  }

  protected override get roundEnd(): number {
    return this.Data.seasonEndTime;
  }
  override readAnew(): Promise<void> {
    return this.initArenaData();
  }

  /** Opens the hub if the season has begun. */
  async openArenaMainView(showToast = true): Promise<void> {
    // This reply only decides whether the hub may open; it isn't written to `Data`.
    const season = (await this.ask(new pb.GetArenaInfoReq({ ArenaType })))?.ArenaSeasonInfo;
    const now = GameTime.getGameTime();
    if (!season) {
      // `showToast` governs only this message. The one about a season yet to begin appears
      // regardless.
      if (showToast) tell(languages.arena_rsp_null_tip);
    } else if (season.SeasonStartTime >= now) tell(languages.arena_open_tip, formatTime_hour(season.SeasonStartTime - now));
    else await GameViewCtrl.Instance.showArenaMainView();
  }

  /**
   * Opponents 7, 8 and 9 give "7,8,9". `startAttack` compares this text with the one it kept for
   * an unanswered attack, so a different order counts as a change too.
   */
  protected override get offer(): string {
    return this.Data.arenaTargetDatas.map(({ userData }) => userData.RoleID).join();
  }

  /** Replaces the opponents on offer with new ones. Returns false if the server refuses. */
  async refreshArenaTarget(IsFree: boolean): Promise<boolean> {
    const reply = await this.ask(new pb.RefreshArenaTargetReq({ ...this.season, IsFree }));
    if (!reply) return false;
    this.Data.freeRefreshTimes = reply.FreeRefreshTimes;
    // This also changes `offer`, which is derived from the list.
    this.Data.setArenaTargetDatas(reply.ArenaTargetUserInfos);
    this.book(reply.Rewards);
    tell(languages.common_refresh_success);
    return true;
  }

  /**
   * Turns a refused reply into `undefined`, so callers needn't check its code. After a lost reply,
   * the fight may be the earlier one, against another opponent than the one passed here;
   * `Data.currentArenaBattleData` holds the actual one.
   */
  async startAttackArenaTarget(opponent: Opponent, IsFree: boolean): Promise<pb.StartAttackArenaTargetRsp | undefined> {
    const request = new pb.StartAttackArenaTargetReq({ ...this.season, TargetRoleID: opponent.userData.RoleID, IsFree });
    const reply = await this.startAttack(request, opponent);
    return this.isValidRsp(reply) ? reply : undefined;
  }

  async onCompleteArenaBattle(end: FightEnd): Promise<pb.CompleteAttackArenaTargetRsp | undefined> {
    const request = new pb.CompleteAttackArenaTargetReq({ ArenaType, ...this.completionOf(end) });
    // Has to be read before the reply is stored, because the rank record is updated in place.
    const beforeScore = this.Data.selfArenaRankData?.rankPoint ?? 0;
    const reply = await this.sendReq(request, { forRun: true });
    const code = reply?.Head?.Code;
    const isSettled = code === 0 || code === pb.ERR_CODE.ERR_CODE_ARENA_COMPLETE_ATTACK_TARGET_NOT_FOUND;
    // Comes before the early return, so that the map also hears of a missing or refused reply.
    end.onSyncDone(isSettled);
    if (!reply || !isSettled) return undefined;
    this.book(reply.Rewards);
    this.Data.setSelfArenaRankData(reply.ArenaUserRankInfo);
    // Resolves once the view has been opened, not when it closes. If the reply has no rank info, a
    // score of 1200 shows as 1200 before and after.
    await this.showResult({
      isWin: end.isWin,
      beforeScore,
      afterScore: reply.ArenaUserRankInfo?.RankPoint ?? beforeScore,
      rewards: reply.Rewards,
      battleTime: request.BattleTime,
      closeCallBack: () => void this.leave(end),
    });
    return reply;
  }

  /**
   * Waits for the return to the world map before it may open the subscription view. The count of
   * free attacks was updated by the reply that started the fight, so it already includes this one.
   */
  private async leave(end: FightEnd): Promise<void> {
    await end.quit();
    if (this.Data.freeAttackTimes <= 0) FeedGameSubscribeUtils.showSubscribeView(pb.FEED_GAME_SCENE.FEED_GAME_SCENE_CHALLENGE_ARENA);
  }

  /**
   * A line-up longer than the allowed maximum gives false without a request being sent.
   */
  setArenaHeroTeam(lineUps: LineUps): Promise<boolean> {
    return this.saveLineUps(new pb.SetArenaHeroTeamReq({ ...this.season, ...lineUps }), lineUps);
  }

  /**
   * `undefined` means that the request failed; an empty list means that there are no reports.
   */
  async getArenaBriefReportListInfo(IsAttacking: boolean): Promise<BriefArenaReportData[] | undefined> {
    const reply = await this.ask(new pb.GetArenaBriefReportListInfoReq({ ...this.season, IsAttacking }));
    return reply?.BriefArenaReportInfos.map(entry => new BriefArenaReportData(entry));
  }

  async getArenaRichReportInfo(ArenaReportID: number): Promise<pb.RichArenaReportInfo | null> {
    const reply = await this.ask(new pb.GetArenaRichReportInfoReq({ ...this.season, ArenaReportID }));
    return reply?.RichArenaReportInfo ?? null;
  }
}
provide('ArenaModule', () => ArenaModule.Instance);

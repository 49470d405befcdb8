/*
 * Sends the mode's requests and keeps their replies in one data object, which the views read. In
 * the lobby, the activity info fills the level and the team, and a challenge then uses that level
 * to fill the battle data. During a run, the battle asks for rounds of monsters and for buffs, and
 * the choice of a buff is announced by an event. `completePlay` reports the run and stores the
 * next level, so that another challenge can follow. Failed requests give false, null or undefined
 * instead of throwing here.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import type { Point } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { TeamModule } from '#heroes/team/TeamModule';
import { untilAnswered } from '#modes/core/untilAnswered';
import { EventModeModule, type RespawnReply } from '#modes/lobby/EventModeModule';
import { threeKingdoms } from '#modes/lobby/eventModes';
import { takeTickets } from '#modes/lobby/takeTickets';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ThreeKingdomsBuffData, type ThreeKingdomsBuffItemData } from './run/buffs';
import type { ThreeKingDomsBattleData } from './run/ThreeKingDomsBattleData';
import { ThreeKingDomsActivityData } from './ThreeKingDomsActivityData';

declare module '#framework/services' {
  interface Services {
    ThreeKingDomsModule: ThreeKingDomsModule;
  }
}
/**
 * Ties the event to its arguments, so that the emitter here and the listening views are checked
 * against the same pair.
 */
declare module '#framework/bus/Events' {
  interface Events {
    /** `from` is the place on the screen where the player picked the buff; undefined if the server chose it. */
    [EventEnum.THREE_KINGDOMS_CHOOSE_BUFF_COMPLETE]: [buff: ThreeKingdomsBuffItemData, from: Readonly<Point> | undefined];
  }
}

const { ERR_CODE_DUNGEON_COMPLETED, ERR_CODE_BATTLE_CHECK_ERROR } = pb.ERR_CODE;

/** The battlefield: rounds of waves, with buffs to choose between them. */
export class ThreeKingDomsModule extends EventModeModule<ThreeKingDomsModule>() {
  readonly mode = threeKingdoms;
  private readonly data = new ThreeKingDomsActivityData();

  override get Data(): ThreeKingDomsActivityData {
    return this.data;
  }

  override get dots(): readonly number[] {
    return [...super.dots, RedDotEnum.RED_DOT_TYPE_THREE_KINGDOMS];
  }

  private get battle(): ThreeKingDomsBattleData {
    return this.data.currentBattleData;
  }

  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    // Without the config table or its entry, the tag is 0 and the lobby shows no test mark.
    this.data.testTag = ConfigModule.getConfigObj('ThreeKingdomsConst')?.TestTag ?? 0;
  }

  override async getActivityDetail(): Promise<void> {
    const { iconDot, dayDot, sideDots } = this.mode;
    const business = RedDotEnum.RED_DOT_TYPE_ACTIVITY_THREE_THREEKINGDOMS_BUSSINESS;
    // A completed mode no longer links its day dot and its own dot to the icon. The side
    // activities below are linked in either case, through `business`.
    if (!this.data.isComplete()) this.linkDots(iconDot, dayDot, RedDotEnum.RED_DOT_TYPE_THREE_KINGDOMS);
    this.linkDots(business, ...sideDots);
    this.linkDots(iconDot, business, RedDotEnum.RED_DOT_TYPE_MULTI_PACKAGE);
    this.lightDayDot();
  }

  openView(page?: pb.ACTIVITY_TYPE): void {
    this.open(page);
  }

  // --- in the lobby

  async initThreeKingdomsActivityInfo(): Promise<boolean> {
    const reply = await this.ask(new pb.GetThreeKingdomsActivityInfoReq());
    if (!reply) return false;
    // `initData` ignores null. A reply without activity info therefore leaves the old data, but
    // still updates the tickets and counts as a success.
    this.data.initData(reply.ThreeKingdomsInfo);
    takeTickets(reply.PropInfos);
    return true;
  }

  override readAnew(): Promise<boolean> {
    return this.initThreeKingdomsActivityInfo();
  }

  async setThreeKingdomsTeam(AttackHeroUnitIDs: number[]): Promise<boolean> {
    // Rejects an empty or oversized team before anything is sent. With a maximum of 5, both 0 and
    // 6 heroes return false.
    if (!AttackHeroUnitIDs.length || AttackHeroUnitIDs.length > TeamModule.Instance.Data.StartingMax.Value) return false;
    const reply = await this.ask(new pb.SetThreeKingdomsTeamReq({ AttackHeroUnitIDs }));
    if (!reply) return false;
    // The team is stored after the server has accepted it, together with the power that the server
    // worked out. A failed request keeps the former team.
    this.data.setTeam(AttackHeroUnitIDs, reply.Power);
    return true;
  }

  async challengeThreeKingdoms(): Promise<ThreeKingDomsBattleData | undefined> {
    const reply = await this.ask(new pb.ChallengeThreeKingdomsReq(), { begins: true });
    // Without battle info there is no run to start, so the rewards aren't booked and the battle
    // data stays as it was.
    if (!reply?.ThreeKingdomsInfo) return undefined;
    this.book(reply.Rewards);
    this.battle.init(reply.ThreeKingdomsInfo, this.data.currentLevelData);
    return this.battle;
  }

  // --- in a run

  async getThreeKingdomsRoundInfos(Round: number[]): Promise<void> {
    // Read before the wait: the same battle object serves one run after another, so a later
    // comparison needs the token from the time of the request.
    const { mapToken } = this.battle;
    const reply = await this.ask(new pb.GetThreeKingdomsMonsterRoundInfoReq({ Round }), { forRun: true });
    // A late reply may belong to the previous run.
    if (reply && mapToken === this.battle.mapToken) this.battle.updateMonsterRoundInfo(reply.MonsterRoundInfo);
  }

  async getThreeKingdomsBuffInfo(Round: number, SyncBattleInfoBuf: Uint8Array | undefined): Promise<ThreeKingdomsBuffData | undefined> {
    const reply = await this.ask(new pb.GetThreeKingdomsBuffInfoReq({ Round, SyncBattleInfoBuf }), { forRun: true });
    // The round is kept with the offer, because a refresh has to name it again.
    return reply ? new ThreeKingdomsBuffData(Round, reply.BuffInfo) : undefined;
  }

  /** Replaces the offered buffs. `RefreshTimes`: the number of refreshes left before this one. */
  async RefreshThreeKingdomsBuff(Round: number, RefreshTimes: number): Promise<ThreeKingdomsBuffData | undefined> {
    const reply = await this.ask(new pb.RefreshThreeKingdomsBuffReq({ Round, RefreshTimes }), untilAnswered);
    if (!reply) return undefined;
    // Booked before the check for buffs, so the rewards count even if the reply brings no new
    // offer. In that case the view keeps showing the former one.
    this.book(reply.Rewards);
    return reply.BuffInfo ? new ThreeKingdomsBuffData(Round, reply.BuffInfo) : undefined;
  }

  /** Chooses a buff. Without `BuffInfo`, the server chooses one. */
  async ChooseThreeKingdomsBuff(
    BuffInfo?: pb.ThreeKingdomsBuffItem,
    from?: Readonly<Point>,
  ): Promise<ThreeKingdomsBuffItemData | undefined> {
    const reply = await this.ask(new pb.ChooseThreeKingdomsBuffReq({ Round: this.battle.currentRound, BuffInfo }), untilAnswered);
    if (!reply) return undefined;
    this.battle.updateMonsterRoundInfo(reply.MonsterRoundInfos);
    const buff = this.battle.chooseCurrentBuffData(reply.BuffItem);
    // Emitted after the battle data has taken the buff, so listeners read the new state. The main
    // view reacts by letting the buff fly to its slot.
    if (buff) EventManager.Instance.emit(EventEnum.THREE_KINGDOMS_CHOOSE_BUFF_COMPLETE, buff, from);
    return buff;
  }

  respawnThreeKingdoms(): Promise<RespawnReply | null> {
    // The base class hands over the fields of the request. This method adds the request type of
    // the mode and how it is sent.
    return this.respawn(fields => this.sendReq(new pb.RespawnThreeKingdomsReq(fields), untilAnswered));
  }

  /**
   * Reports a run. Returns null if the report failed. If the server rejects the battle's statistics, returns the reply but books nothing.
   */
  async completePlay(IsWin: boolean, SyncBattleInfoBuf: Uint8Array | undefined): Promise<pb.CompleteThreeKingdomsRsp | null> {
    const { battle } = this;
    // Comes before the request is built, which reads the counts, the time and the round from the
    // finished battle.
    battle.finishBattle();
    const request = new pb.CompleteThreeKingdomsReq({
      SyncBattleInfoBuf,
      MapID: battle.mapID,
      IsWin,
      MonsterTotalCount: battle.currentStruckMonsterCount,
      BossTotalCount: battle.currentStruckBossCount,
      BattleTime: battle.getBattlePassTime(),
      Round: battle.currentRound,
    });
    const reply = await this.sendReq(request, { forRun: true });
    const code = reply?.Head?.Code;
    if (code === ERR_CODE_BATTLE_CHECK_ERROR) return reply;
    // `ERR_CODE_DUNGEON_COMPLETED` is handled like success: rewards are booked and the result is
    // stored. A reply without a head has an undefined code and counts as failed.
    if (!reply || (code !== 0 && code !== ERR_CODE_DUNGEON_COMPLETED)) return null;
    this.book(reply.Rewards);
    // Replaces the level and the rank, but never lowers the best score: with 900 stored, a result
    // of 700 leaves 900.
    this.data.takeResult(reply);
    return reply;
  }
}
provide('ThreeKingDomsModule', () => ThreeKingDomsModule.Instance);
enterActivityModule(threeKingdoms.type, ThreeKingDomsModule);

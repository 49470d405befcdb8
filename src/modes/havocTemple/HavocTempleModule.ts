/*
 * Carries the temple's requests to the server and keeps the answers in one data object, which the
 * lobby, the battle views and the map manager all read. A challenge fills the shared battle
 * record, the map manager counts kills in it, and the final report is built from it. The answer to
 * that report updates the level just fought and the next one. Failed requests return false, null
 * or undefined and leave the stored levels as they were. At login it also builds the tree of red
 * dots.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { provide } from '#framework/services';
import { untilAnswered } from '#modes/core/untilAnswered';
import { EventModeModule, type RespawnReply } from '#modes/lobby/EventModeModule';
import { havocTemple } from '#modes/lobby/eventModes';
import { takeTickets } from '#modes/lobby/takeTickets';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { HavocTempleActivityData, type HavocTempleBattleData, type HavocTempleLevelData } from './HavocTempleActivityData';

declare module '#framework/services' {
  interface Services {
    HavocTempleModule: HavocTempleModule;
  }
}

/** The temple: levels of sixteen rooms under mist, which open one after the other. The lobby fetches the temple's state. */
export class HavocTempleModule extends EventModeModule<HavocTempleModule>() {
  readonly mode = havocTemple;
  private readonly data = new HavocTempleActivityData();

  override get Data(): HavocTempleActivityData {
    return this.data;
  }

  override get dots(): readonly number[] {
    return [...super.dots, RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_PLAY_MAX_LEVEL];
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    // Skips the first side dot, so only those of the tasks and the packs are linked below.
    const {
      iconDot,
      dayDot,
      sideDots: [, task, pack],
    } = this.mode;
    const business = RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_BUSSINESS;
    this.linkDots(iconDot, dayDot, business);
    // Completes a tree of two levels: the icon's dot has the day dot and the business dot below
    // it, and the business dot has these three. A new highest level thus reaches the icon through
    // the business dot.
    this.linkDots(business, task, pack, RedDotEnum.RED_DOT_TYPE_ACTIVITY_HAVOC_TEMPLE_PLAY_MAX_LEVEL);
    this.lightDayDot();
  }

  /**
   * Does nothing while there is no activity ID. Before the start it opens the preview, and `page`
   * is dropped.
   */
  openHavoc(page?: pb.ACTIVITY_TYPE): void {
    this.open(page);
  }

  async initHavocTempleActivityInfo(): Promise<boolean> {
    const reply = await this.ask(new pb.GetHavocTempleActivityInfoReq());
    if (!reply) return false;
    this.data.initData(reply.HavocTempleInfo);
    takeTickets(reply.PropInfos);
    return true;
  }

  /** Also reads the level fought last again: if it was won for the first time, its rewards have changed. */
  override async readAnew(): Promise<void> {
    await this.initHavocTempleActivityInfo();
    // The index is 0 if no fight has been recorded, and then there is no level to read again.
    const LevelIndex = this.data.currentBattleData.getCurrentLevelIndex();
    // Of other levels, the server refuses those that were open only in a former run of the activity.
    if (!LevelIndex || !this.data.isCrossedLevel(LevelIndex)) return;
    const reply = await this.ask(new pb.GetHavocTempleLevelInfoReq({ LevelIndex }));
    if (reply) this.data.updateLevelData(reply.HavocTempleLevelInfo);
  }

  async getHavocTempleLevelData(LevelIndex: number): Promise<HavocTempleLevelData | undefined> {
    // A level that is already stored is returned without a request, so changes to it must come in
    // through `updateLevelData`. Index 0 is never asked for.
    const known = this.data.getLevelDataWithIndex(LevelIndex);
    if (known || !LevelIndex) return known;
    const reply = await this.ask(new pb.GetHavocTempleLevelInfoReq({ LevelIndex }));
    return reply ? this.data.updateLevelData(reply.HavocTempleLevelInfo) : undefined;
  }

  async setHavocTempleHeroTeam(AttackHeroUnitIDs: number[]): Promise<boolean> {
    const reply = await this.ask(new pb.SetHavocTempleHeroTeamReq({ AttackHeroUnitIDs }));
    if (!reply) return false;
    // Stored only once the server has accepted the team, because the power comes from its reply.
    this.data.setTeam(AttackHeroUnitIDs, reply.Power);
    return true;
  }

  async challengeHavocTemple(LevelIndex: number, bossTotal: number, monsterTotal: number): Promise<HavocTempleBattleData | undefined> {
    if (!LevelIndex) return undefined;
    const reply = await this.ask(new pb.ChallengeHavocTempleReq({ LevelIndex }), { begins: true });
    // A reply without battle info counts as a refusal: nothing is booked, and the record keeps the
    // previous fight.
    if (!reply?.HavocTempleInfo) return undefined;
    this.book(reply.Rewards);
    // Fills the shared record in place instead of making a new one, so views that hold a reference
    // to it see the new fight.
    this.data.currentBattleData.init(reply.HavocTempleInfo, bossTotal, monsterTotal, this.data.getLevelDataWithIndex(LevelIndex));
    return this.data.currentBattleData;
  }

  respawnHavocTemple(): Promise<RespawnReply | null> {
    // The base class gathers the level, map and respawn count from the battle record, and books
    // the reply. Only the type of request is the temple's own.
    return this.respawn(fields => this.sendReq(new pb.RespawnHavocTempleReq(fields), untilAnswered));
  }

  /** Reports a fight. The server tells from the counts whether it was won. If the fight was settled before, that counts as success. */
  async completeHavocTemple(SyncBattleInfoBuf: Uint8Array | undefined): Promise<pb.CompleteHavocTempleRsp | null> {
    const battle = this.data.currentBattleData;
    // Must come before the request is built, since `BattleTime` depends on it. Only the first call
    // sets the end: with a start at 100 and a first report at 160, a second report at 200 still
    // sends 60.
    battle.finishBattle();
    const request = new pb.CompleteHavocTempleReq({
      SyncBattleInfoBuf,
      LevelIndex: battle.getCurrentLevelIndex(),
      MapToken: battle.mapToken,
      MapID: battle.mapID,
      MonsterTotalCount: battle.currentStruckMonsterCount,
      BossTotalCount: battle.currentStruckBossCount,
      BattleTime: battle.getBattlePassTime(),
    });
    const reply = await this.sendReq(request, { forRun: true });
    // A missing reply has no code, so it fails both comparisons and gives null like any other
    // error.
    if (reply?.Head?.Code !== 0 && reply?.Head?.Code !== pb.ERR_CODE.ERR_CODE_DUNGEON_COMPLETED) return null;
    this.book(reply.Rewards);
    this.data.updateLevelData(reply.CurrentLevelInfo);
    // The next level's index becomes the highest open level. If the reply yields no next level, 0
    // is passed.
    this.data.setMaxLevelIndex(this.data.updateLevelData(reply.NextLevelInfo)?.levelIndex ?? 0);
    return reply;
  }
}
provide('HavocTempleModule', () => HavocTempleModule.Instance);
enterActivityModule(havocTemple.type, HavocTempleModule);

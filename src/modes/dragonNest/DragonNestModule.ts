/*
 * Sends the dragon's nest requests and stores the answers in one Data object that the views read.
 * Login only reads the opening day and sets up the red dots; the season is fetched later, through
 * dragonNestIsStart or initDragonNestData. A fight runs from challengeDragonNest, which fills the
 * battle data, to completeDragonNest, which reads the map and the time back from it. Claimed
 * chests and the next level are written into currentLevelData. Data changes only after a reply has
 * come, so a failed request leaves the old state on show.
 */
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { provide } from '#framework/services';
import { Utils } from '#framework/util/Utils';
import { TeamModule } from '#heroes/team/TeamModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameMapManager } from '#map/GameMapManager';
import { takeTickets } from '#modes/lobby/takeTickets';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { DragonNestBattleData } from './DragonNestBattleData';
import { DragonNestData } from './DragonNestData';
import type { DragonNestStageRewardData } from './DragonNestStageRewardData';

declare module '#framework/services' {
  interface Services {
    DragonNestModule: DragonNestModule;
  }
}

const BUILDING = 4000018;
/** Seconds between two requests while there is no season. */
const POLL_GAP = 60;

/** The dragon's nest. In each season the player fights dragons level by level, against the clock. */
export class DragonNestModule extends BaseModule<DragonNestModule>() {
  readonly Data = new DragonNestData();
  /** The server's day from which the building can be raised. */
  OpenDay = 0;
  private hasSeason = false;
  private lastReqSeasonStartTime = 0;

  onLoginSuccess(): void {
    this.OpenDay = ConfigModule.getConfigObj('DragonNestConst')?.OpenDay ?? 0;
    const dots = RedDotModule.Instance;
    for (const child of [RedDotEnum.RED_DOT_TYPE_ACTIVITY_DRAGON_NEST_PLAY_DAY, RedDotEnum.RED_DOT_TYPE_DRAGON_NEST])
      dots.registerWithChild(RedDotEnum.RED_DOT_TYPE_ACTIVITY_DRAGON_NEST_ICON, child);
    dots.light(RedDotEnum.RED_DOT_TYPE_ACTIVITY_DRAGON_NEST_PLAY_DAY, Utils.isTodayPassedByKey(StorageKey.DRAGON_NEST_PLAY_DAY, false));
  }

  /**
   * Counts as locked while there is no WorldMapManager, so an early call gives false instead of an
   * error.
   */
  dragonNestIsBuildingUnlock(): boolean {
    return GameMapManager.Instance.WorldMapManager?.isBuildingUnlock(BUILDING) ?? false;
  }

  /** Whether the lobby can be opened: the building is unlocked, and there is a season in any status. */
  async dragonNestIsStart(): Promise<boolean> {
    if (!this.dragonNestIsBuildingUnlock()) return false;
    const now = GameTime.getGameTime();
    // Asks only while no season is known. After a request at second 1000, a call at 1059 sends
    // nothing and one at 1060 asks again.
    if (!this.hasSeason && now - this.lastReqSeasonStartTime >= POLL_GAP) {
      // Stamped before the await, so that calls made while the request is under way don't send a
      // second one. They return the current hasSeason at once.
      this.lastReqSeasonStartTime = now;
      await this.initDragonNestData();
    }
    return this.hasSeason;
  }

  async initDragonNestData(): Promise<boolean> {
    const reply = await this.ask(new pb.GetDragonNestInfoReq());
    if (!reply) return false;
    // The INIT status counts as no season, which keeps dragonNestIsStart asking.
    this.hasSeason = reply.DragonNestInfo?.SeasonInfo?.Status !== pb.DRAGON_NEST_STATUS_TYPE.DRAGON_NEST_STATUS_INIT;
    this.Data.init(reply.DragonNestInfo);
    takeTickets(reply.PropInfos);
    return true;
  }

  protected override get roundEnd(): number {
    return this.Data.season.until;
  }
  override readAnew(): Promise<boolean> {
    return this.initDragonNestData();
  }

  async setDragonNestTeam(AttackHeroUnitIDs: number[]): Promise<boolean> {
    // An empty team, or one larger than the team module's current maximum, is refused here without
    // a request.
    if (!AttackHeroUnitIDs.length || AttackHeroUnitIDs.length > TeamModule.Instance.Data.StartingMax.Value) return false;
    const reply = await this.ask(new pb.SetDragonNestTeamReq({ AttackHeroUnitIDs }));
    if (!reply) return false;
    // The line-up is stored only once the server has accepted it, together with the power that the
    // server worked out for it.
    this.Data.currentPower = reply.Power;
    this.Data.currentAttackHeroUnitIDs = AttackHeroUnitIDs;
    return true;
  }

  async challengeDragonNest(): Promise<DragonNestBattleData | undefined> {
    const reply = await this.ask(new pb.ChallengeDragonNestReq(), { begins: true });
    if (!reply?.DragonNestInfo) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    // The battle also needs the level it belongs to, so the level must have been loaded by
    // initDragonNestData or enterNextDragonNest. An undefined result means that no fight has
    // begun.
    return this.Data.getCurrentBattleData().init(reply.DragonNestInfo, this.Data.currentLevelData);
  }

  /** Reports the fight. Any reply ends the fight, even a refusal. */
  async completeDragonNest(
    IsWin: boolean,
    Damage: number,
    SyncBattleInfoBuf: Uint8Array | undefined,
  ): Promise<pb.CompleteDragonNestRsp | null> {
    const battle = this.Data.getCurrentBattleData();
    // Time and map come from the current battle data, so the report must be made before another
    // challenge fills that data anew.
    const request = new pb.CompleteDragonNestReq({
      IsWin,
      Damage,
      SyncBattleInfoBuf,
      BattleTime: battle.getBattlePassTime(),
      MapID: battle.MapID,
    });
    // The reply is handed on as it came, so that the caller can tell a refusal from null, which
    // means no reply.
    const reply = await this.sendReq(request, { forRun: true });
    if (reply) RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    return reply;
  }

  /** Opens all chests that can be opened. */
  async getDragonNextStageReward(): Promise<DragonNestStageRewardData | undefined> {
    const reply = await this.ask(new pb.GetDragonNestStageRewardReq());
    if (!reply) return undefined;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // Updates the level's own chest object and returns that same object, so whoever already holds
    // it sees the new statuses too.
    return this.Data.currentLevelData.stageRewardData.init(reply.StageRewardInfos);
  }

  async enterNextDragonNest(): Promise<boolean> {
    const reply = await this.ask(new pb.EnterNextDragonNestReq());
    if (!reply) return false;
    this.Data.currentLevelData.init(reply.LevelInfo);
    return true;
  }

  getDragonNestReportData(RoleID: string): Promise<pb.GetDragonNestRichReportInfoRsp | undefined> {
    return this.ask(new pb.GetDragonNestRichReportInfoReq({ RoleID }));
  }
}
provide('DragonNestModule', () => DragonNestModule.Instance);

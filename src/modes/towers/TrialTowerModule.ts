/*
 * Runs the climb of the trial tower: its fights, treasure boxes, skipped floors and daily rewards.
 * Replies go into Data first, and the steps that follow read the new floor from there. Each path
 * that can raise the floor remembers the floor it came from and then calls tellElementTower, so
 * that the element tower learns when it may have opened. A fight passes from startAttackEnemy to
 * confirmTrialBattle by way of its battle record, while directPassTower climbs without one.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { PendingRewards } from '#items/rewards/PendingRewards';
import { RewardManager } from '#items/rewards/RewardManager';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { BaseTowerModule, type FightEnd, type TowerModule } from './BaseTowerModule';
import type { TowerBattleData } from './data/TowerBattleData';
import type { TowerItemData } from './data/TowerItemData';
import { TowerOption, TowerResult } from './data/TrialTowerConst';
import type { TrialTowerDailyRewardData } from './data/TrialTowerDailyRewardData';
import { type DirectPass, TrialTowerData } from './data/TrialTowerData';

/** The number of floors from one treasure floor to the next. Treasure floors have a box instead of a fight. */
const TREASURE_INTERVAL = 10;
const logger = new Logger('TrialTowerModule');

export class TrialTowerModule extends BaseTowerModule<TrialTowerModule>() implements TowerModule {
  readonly Data = new TrialTowerData();
  /** The rewards of skipped floors. They are already booked; the page shows them after the animation of the climb. */
  readonly skippedFloorRewards = new PendingRewards();
  /** True if the player chose to go on from floor to floor without leaving the tower. */
  Isagin = false;

  async initTowerData(): Promise<void> {
    // Read before the request, because initData overwrites it. It is 0 until the first state has
    // arrived, and then there is no earlier floor to compare with.
    const { currentFloor: from } = this.Data;
    const reply = await this.ask(new pb.GetTrialTowerInfoReq());
    if (!reply) return;
    this.Data.initData(reply.TrialTowerInfo);
    // Requests whose replies were lost may have changed the floor.
    if (from) this.tellElementTower(from);
  }

  async getDailyRewardData(): Promise<TrialTowerDailyRewardData | undefined> {
    const reply = await this.ask(new pb.GetTrialTowerDailyRewardInfoReq());
    if (!reply) return undefined;
    this.Data.currentDailyRewardData.init(reply.TrialTowerDailyRewardInfo);
    // This is the one record held in Data, refilled by each reply, so a caller that kept it from
    // an earlier call sees the new values too.
    return this.Data.currentDailyRewardData;
  }

  async initTowerHeroTeamInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetTrialTowerHeroTeamInfoReq());
    // Stores the line-up silently, whereas setTowerTeam goes through takeTeam, which also shows a
    // message and emits the change of power.
    if (reply) this.Data.setAttackHeroUnitIDs(reply.AttackHeroUnitIDs, reply.Power);
  }

  async setTowerTeam(ids: readonly number[] | undefined): Promise<boolean> {
    if (!ids?.length) return false;
    const reply = await this.ask(new pb.SetTrialTowerHeroTeamReq({ AttackHeroUnitIDs: [...ids] }));
    if (!reply) return false;
    this.Data.directFloor = reply.DirectFloor;
    this.takeTeam(ids, reply.Power);
    return true;
  }

  async startAttackEnemy(item: TowerItemData | undefined): Promise<TowerBattleData | undefined> {
    if (!item) return undefined;
    logger.info('发起轮回塔战斗');
    // Floors 10, 20 and so on have a box to open, so no challenge is sent for them. Floor 0, the
    // number of an item without data, stops here as well.
    if (item.floor % TREASURE_INTERVAL === 0) return undefined;
    const reply = await this.challenge(new pb.ChallengeTrialTowerReq({ Floor: item.floor }));
    if (!this.isValidRsp(reply) || !reply.TrialTowerFloorInfo) return undefined;
    // Cleared only once the server has accepted the fight; a refused challenge keeps the value
    // from the last line-up.
    this.Data.directFloor = 0;
    TaskCenterModule.Instance.updateTrialTowerTimes();
    return this.beginFight(item, reply, reply.TrialTowerFloorInfo);
  }

  confirmTrialBattle(battle: TowerBattleData, end: FightEnd): Promise<boolean> {
    const request = new pb.PassTrialTowerReq({ Floor: battle.fightFloor, SyncBattleInfoBuf: end.statistics, IsWin: end.isWin });
    const onResultClose = async (): Promise<void> => {
      await end.onResultClose();
      // Read after the result has closed, when initData has already refilled this record. After a
      // victory it therefore holds the next floor, and the price checked is that of the coming
      // fight. The test of getFightCost is needed because isCostEnough is also false for a floor
      // without a price.
      const item = this.Data.currentTowerItemData;
      if (item?.getFightCost() && !item.isCostEnough(false, false))
        FeedGameSubscribeUtils.showSubscribeView(pb.FEED_GAME_SCENE.FEED_GAME_SCENE_CHALLENGE_TOWER);
    };
    // The spread copies own properties only, so onSyncDone must be one and not a method on a class
    // prototype. The new onResultClose replaces the caller's and calls it first.
    return this.settleFight(battle, { ...end, onResultClose }, request, reply => {
      this.Data.initData(reply.TrialTowerInfo);
      this.tellElementTower(battle.fightFloor);
    });
  }

  /** Skips floors. Undefined if the server refuses. */
  async directPassTower(): Promise<DirectPass | undefined> {
    const { Data: data } = this;
    // Kept for the comparison and for the returned range, since initData moves currentFloor to the
    // floor reached.
    const from = data.currentFloor;
    const reply = await this.ask(new pb.DirectPassTrialTowerReq());
    if (!reply) return undefined;
    data.initData(reply.TrialTowerInfo);
    this.tellElementTower(from);
    data.directFloor = 0;
    data.lastFightIsWin = false;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    // The line before processes the rewards without a view; this one keeps them until the page
    // shows them.
    this.skippedFloorRewards.keep(reply.Rewards, { banUpdatePropModule: true });
    // Sent after initData, so the report has the floor and the power from the reply, not those
    // from before the skip.
    AnalyticsService.Instance.reportClimbingTower(
      data.currentFloor,
      TowerResult.DirectPass,
      data.currentMinePower,
      TowerOption.DirectPass,
      data.currentTowerType,
    );
    return { from, to: data.currentFloor, rewards: reply.Rewards };
  }

  async openTowerRewardBox(Floor: number, onShown?: () => void): Promise<boolean> {
    const reply = await this.ask(new pb.OpenTrialTowerRewardBoxReq({ Floor }));
    if (!reply) return false;
    this.Data.updateOpenRewardBoxData(reply.TrialTowerInfo);
    // Has to follow the update of Data, since opening a box can also move the player up to the
    // opening floor.
    this.tellElementTower(Floor);
    this.showBox(reply, onShown);
    return true;
  }

  /** Lets the element tower fetch its state again, if the player has just reached the floor that opens it. */
  private tellElementTower(from: number): void {
    const opening = this.Data.getPreTrialTowerFloor();
    // Only the step across the opening floor counts. If that were 50, going from 49 to 50 or
    // skipping from 45 to 55 would emit, but 50 to 51 would not.
    if (from < opening && this.Data.currentFloor >= opening) EventManager.Instance.emit(EventEnum.ELEMENT_TOWER_CLEAR_REQ_CACHE);
  }
}

/*
 * Fetches the state of the open element tower and runs its fights. The record that
 * startAttackEnemy returns goes back into confirmTrialBattle once the fight is over, and the
 * server's reply then refreshes Data. Most requests take the tower's type from Data, so
 * initTowerData has to be answered before them. elementTowerIsStart spaces out its own requests
 * through lastReqTime, which the trial tower resets with an event when its climb reaches the
 * opening floor.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { BaseTowerModule, type FightEnd, type TowerModule } from './BaseTowerModule';
import { ElementTowerData } from './data/ElementTowerData';
import type { TowerBattleData } from './data/TowerBattleData';
import type { TowerItemData } from './data/TowerItemData';

const { FUNCTION_BUILDING_TYPE_TRIAL_POWER: TOWER } = pb.FUNCTION_BUILDING_TYPE;
/** Seconds between two requests while no element tower is open. */
const POLL_GAP = 60;

export class ElementTowerModule extends BaseTowerModule<ElementTowerModule>() implements TowerModule {
  readonly Data = new ElementTowerData();
  /**
   * Game time of the last answered request. A request without a reply leaves it alone, so the next
   * check need not wait for a new gap.
   */
  private lastReqTime = 0;

  onLoginSuccess(): void {
    EventManager.Instance.on(EventEnum.ELEMENT_TOWER_CLEAR_REQ_CACHE, this.clearReqCache, this);
  }

  towerSystemIsOpen(): boolean {
    return GameMapManager.Instance.WorldMapManager?.isBuildingTypeUnlock(TOWER) ?? false;
  }

  /** Whether an element tower is open. A truce counts as open, too. */
  async elementTowerIsStart(): Promise<boolean> {
    if (!this.towerSystemIsOpen()) return false;
    const hasStarted = (): boolean => this.Data.elementTowerStatusType !== pb.ELEMENT_TOWER_STATUS_TYPE.ELEMENT_TOWER_STATUS_TYPE_INIT;
    // After a reply at 1000, a check at 1059 answers from Data and one at 1060 asks again. Once
    // the status has left INIT, no request is sent from here. The status is read anew after the
    // await, because the reply may have changed it.
    if (!hasStarted() && GameTime.getGameTime() - this.lastReqTime >= POLL_GAP) await this.initTowerData();
    return hasStarted();
  }

  async initTowerData(): Promise<void> {
    const reply = await this.ask(new pb.GetElementTowerInfoReq());
    if (!reply) return;
    this.lastReqTime = GameTime.getGameTime();
    this.Data.initData(reply.ElementTowerInfo);
  }

  async setTowerTeam(ids: readonly number[] | undefined): Promise<boolean> {
    if (!ids?.length) return false;
    const reply = await this.ask(
      new pb.SetElementTowerHeroTeamReq({ EffectTowerType: this.Data.elementTowerType, AttackHeroUnitIDs: [...ids] }),
    );
    if (!reply) return false;
    this.takeTeam(ids, reply.Power);
    return true;
  }

  async startAttackEnemy(item: TowerItemData | undefined): Promise<TowerBattleData | undefined> {
    if (!item) return undefined;
    const reply = await this.challenge(new pb.ChallengeElementTowerReq({ EffectTowerType: this.Data.elementTowerType, Floor: item.floor }));
    // A refusal ends here, before the task count and the fight's record are touched, but challenge
    // has already cleared autoFightFloor.
    if (!this.isValidRsp(reply) || !reply.FloorInfo) return undefined;
    TaskCenterModule.Instance.updateElementTowerTimes(this.Data.elementTowerType);
    return this.beginFight(item, reply, reply.FloorInfo);
  }

  confirmTrialBattle(battle: TowerBattleData, end: FightEnd): Promise<boolean> {
    // The type comes from the config stored with the fight, because Data may have changed to
    // another tower in the meantime.
    const request = new pb.PassElementTowerReq({
      EffectTowerType: battle.floorConfig.ElementTowerType,
      Floor: battle.fightFloor,
      SyncBattleInfoBuf: end.statistics,
      IsWin: end.isWin,
      BattleTime: battle.secondsUsed,
    });
    return this.settleFight(battle, end, request, reply => this.Data.initData(reply.ElementTowerInfo));
  }

  async openTowerRewardBox(Floor: number, onShown?: () => void): Promise<boolean> {
    const reply = await this.ask(new pb.OpenElementTowerRewardBoxReq({ EffectTowerType: this.Data.elementTowerType, Floor }));
    if (!reply) return false;
    this.Data.updateOpenRewardBoxData(reply.ElementTowerInfo);
    this.showBox(reply, onShown);
    return true;
  }

  private clearReqCache(): void {
    this.lastReqTime = 0;
  }
}

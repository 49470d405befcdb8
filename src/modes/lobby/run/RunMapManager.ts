import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
import { languages } from '#framework/text/languages';
import { BaseMapManager } from '#map/BaseMapManager';
import { GameMapManager } from '#map/GameMapManager';
import type { RespawnInfo } from '#map/sync/BaseSyncBattleBatchData';
import { MonsterConfigManager } from '#modes/core/MonsterConfigManager';
import { RunSettlement } from '#modes/core/settleRun';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { DUNGEON_USER_OPTION_TYPE as Option, DUNGEON_STATUS_TYPE as Status } from '#platform/analytics/AnalyticsServiceEnum';
import type { pb } from '#protocol/pb';
import { askPlayer } from '#ui/helpers/askPlayer';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RespawnReply } from '../EventModeModule';
import type { EventMode } from '../eventModes';
import { grantBuff, strengthenEnemy, strengthenHeroes } from '../levelBuffs';
import type { RunData } from './RunData';

/** The reasons to pause a run. It continues when none is left. */
export type PauseReason = 'offer' | 'defeat' | 'exit' | 'end';

/** Seconds from the end of the run to its report. */
const REPORT_DELAY = 2;

/** The map for a run in a timed mode. Applies the level's buffs, and handles kills, defeat, respawn and the end. */
export abstract class RunMapManager extends BaseMapManager {
  abstract readonly battleData: RunData;
  protected abstract readonly mode: EventMode;
  protected _configManager = new MonsterConfigManager();
  private readonly settlement = new RunSettlement();
  private readonly pauses = new Set<PauseReason>();
  private hasLeft = false;

  /** Called for each killed monster that wasn't summoned. */
  protected abstract onKill(monster: MonsterUnit): void;
  /** Reports the victory and shows its result. Returns false if the server hasn't accepted the report. */
  protected abstract reqComplete(statistics: Uint8Array | undefined): Promise<boolean>;
  abstract requestRespawn(): Promise<RespawnReply | null>;

  // --- the map

  getStartPoint(): string {
    return this._startPoint ?? UnitObjectPointPrefix.DungeonPoint + this.battleData.mapStartPointID;
  }

  override getMonsterAttrConfig(unitID: number) {
    return this._configManager.getMonsterAttrConfig(unitID);
  }

  override isUnitRespawnEnable(): boolean {
    return false;
  }

  protected override onCompleteLoadNewMap(): void {
    strengthenHeroes(this.getAllHeroUnitList(), this.battleData.currentLevelData);
  }

  override onAddMonsterUnit(unit: BattleUnit): void {
    strengthenEnemy(unit, this.battleData.currentLevelData);
  }

  override onReceiveBattleResult(result: BattleResult): void {
    super.onReceiveBattleResult(result);
    const target = result.TargetUnit;
    if (result.IsStruckDown && target.isMonster() && !target.isSummonMonster()) this.onKill(target);
  }

  // --- pauses

  get isGameTimeStop(): boolean {
    return this.pauses.size > 0;
  }

  /** True once the run has ended. A defeat, victory or exit has no effect after that. */
  get isOver(): boolean {
    return this.pauses.has('end');
  }

  pauseGame(reason: PauseReason): void {
    this.pauses.add(reason);
    this._mapView?.pause();
  }

  resumeGame(reason: Exclude<PauseReason, 'end'>): void {
    this.pauses.delete(reason);
    if (this.isGameTimeStop) this._mapView?.pause();
    else this._mapView?.resume();
  }

  // --- defeat

  override onTeamDefeated(): void {
    if (this.isOver || this.pauses.has('defeat')) return;
    this.pauseGame('defeat');
    this.report(Status.DUNGEON_STATUS_TYPE_1, Option.DUNGEON_USER_OPTION_TYPE_2);
    if (this.battleData.respawnData.leaveTime <= 0) this.lose();
    else {
      void GameViewCtrl.Instance.closeConfirmPopup();
      void GameViewCtrl.Instance[`show${this.mode.name}BattleRespawnView`]();
    }
  }

  override onRespawnTeamUnit(info?: RespawnInfo | null): void {
    if (this.isOver) return;
    super.onRespawnTeamUnit(info);
    this.resumeGame('defeat');
    for (const hero of this.getAllHeroUnitList()) grantBuff(hero, this.battleData.respawnData.respawnBuffID);
  }

  /** Asks the player whether to give up. */
  async offerExit(richContent: string): Promise<void> {
    if (this.isOver) return;
    const texts = { title: languages.common_tip, okTxt: languages.common_confirm, cancelTxt: languages.common_cancel };
    if ((await askPlayer({ ...texts, richContent, isMask: true })) !== 'ok' || this.isOver) return;
    this.report(Status.DUNGEON_STATUS_TYPE_2, Option.DUNGEON_USER_OPTION_TYPE_6);
    this.lose();
  }

  // --- the ends

  /** Ends the run as lost. The defeat view reports it. */
  lose(): void {
    if (this.isOver) return;
    this.end();
    void GameViewCtrl.Instance[`show${this.mode.name}BattleLoseView`]();
  }

  protected win(): void {
    if (this.isOver) return;
    this.end();
    // The team may have died at the same moment as the last enemy.
    void this.closeRespawnView();
    void this.settlement.settleRun({
      wait: REPORT_DELAY,
      takeStatistics: () => this._syncManager.getSyncBattleInfo(),
      attempt: async statistics => {
        await GameViewCtrl.Instance.closeConfirmPopup();
        const isTaken = await this.reqComplete(statistics);
        this._syncManager.completeSyncBattleInfo(isTaken);
        return isTaken;
      },
      leave: () => void this.quitMap(),
    });
  }

  protected end(): void {
    this.pauseGame('end');
  }

  protected closeRespawnView(): Promise<void> {
    return GameUIManager.Instance.closeView(ViewForms[`${this.mode.name}BattleRespawnView`]);
  }

  /** Called when the player sees that the run is lost. */
  onLossShown(): void {
    this.report(Status.DUNGEON_STATUS_TYPE_1, Option.DUNGEON_USER_OPTION_TYPE_4);
    void GameViewCtrl.Instance.closeConfirmPopup();
    void GameViewCtrl.Instance[`close${this.mode.name}BattleMainView`]();
  }

  async quitMap(): Promise<void> {
    if (this.hasLeft) return;
    this.abandon();
    await GameMapManager.Instance.turnBackToWorldMapView();
  }

  override unLoadMap(nextType: pb.MAP_TYPE): void {
    this.abandon();
    super.unLoadMap(nextType);
  }

  private abandon(): void {
    this.hasLeft = true;
    this.end();
    this.settlement.abandon();
  }

  private report(status: number, option: number): void {
    AnalyticsService.Instance.onDungeonReport(this._mapType, status, option);
  }
}

/** The current run, if it is of the given kind. */
export function currentRun<Run extends RunMapManager>(kind: abstract new (...args: never[]) => Run): Run | undefined {
  const map = GameMapManager.Instance.CurMapManager;
  return map instanceof kind ? map : undefined;
}

import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import type { Node } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import type { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { BaseMapManager } from '#map/BaseMapManager';
import type { BaseMapView } from '#map/BaseMapView';
import { GameMapManager } from '#map/GameMapManager';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { frameFight } from '#modes/core/frameFight';
import { ModeMapView } from '#modes/core/ModeMapView';
import { MonsterConfigManager } from '#modes/core/MonsterConfigManager';
import { RunSettlement } from '#modes/core/settleRun';
import { showResultInTurn } from '#modes/core/showResultInTurn';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { DUNGEON_STATUS_TYPE, DUNGEON_USER_OPTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import type { BossBattleData } from './BossBattleData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GUILD_BOSS_START_PLAY]: [];
    [EventEnum.GUILD_BOSS_UI_DATA_CHANGED]: [before: number, after: number];
    [EventEnum.DRAGON_NEST_START_PLAY]: [];
    [EventEnum.DRAGON_NEST_UI_DATA_CHANGED]: [before: number, after: number];
  }
}

/** The settings that a mode's map and its display share. */
export interface BossMode {
  /** The mode's name in the log. */
  readonly name: string;
  readonly tileMapPath: string;
  readonly startEvent: typeof EventEnum.GUILD_BOSS_START_PLAY | typeof EventEnum.DRAGON_NEST_START_PLAY;
  /** Emitted with the damage of this fight before and after a hit. */
  readonly damageEvent: typeof EventEnum.GUILD_BOSS_UI_DATA_CHANGED | typeof EventEnum.DRAGON_NEST_UI_DATA_CHANGED;
}

/** Seconds from the end of the fight to its report. */
const REPORT_DELAY = 2;
const logger = new Logger('BossMapManager');

/** The map for a fight against one boss with a time limit. */
export abstract class BossMapManager extends BaseMapManager {
  abstract readonly battleData: BossBattleData;
  protected abstract readonly mode: BossMode;
  protected readonly _configManager = new MonsterConfigManager();
  /** The damage done to the boss in this fight. */
  protected damage = 0;
  protected hasLeft = false;
  private readonly settlement = new RunSettlement();
  private timeLimitTimer: number | null = null;

  protected abstract showStartTips(): void;
  /** Reports the fight. Returns a function that opens the result view, or undefined without a reply. */
  protected abstract complete(statistics: Uint8Array | undefined): Promise<(() => unknown) | undefined>;
  protected abstract returnToWorld(): Promise<unknown>;

  // --- the map

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: this.mode.tileMapPath, collisionSize: 6000, collisionHeight: 4000 });
  }
  getStartPoint(): string {
    return this._startPoint ?? UnitObjectPointPrefix.DungeonPoint + this.battleData.MapStartPointID;
  }
  protected override onCompleteInitData(): void {
    this._syncManager.setIsCombineBatchData(true);
  }
  protected override onCompleteInitMapView(): void {
    this._configManager.onInitUnitConfig(this, this.battleData.MonsterAreaConfigs, this.battleData.MonsterAttrConfigs);
  }
  /** Turns off the heroes' respawn, and frames the fight. */
  protected override onCompleteLoadNewMap(): void {
    for (const hero of this.getAllHeroUnitList()) hero.setRespawnEnable(false);
    frameFight(this);
  }
  override getMonsterUnitConfig(areaID: number) {
    return this._configManager.getMonsterUnitConfig(areaID);
  }
  override getMonsterAttrConfig(unitID: number) {
    return this._configManager.getMonsterAttrConfig(unitID);
  }
  override isUnitRespawnEnable(): boolean {
    return false;
  }
  override isMonsterResetAttrEnable(): boolean {
    return false;
  }

  // --- the fight

  /** True while the fight runs. Otherwise a defeat, the time limit and the exit button have no effect. */
  get isFighting(): boolean {
    return this.timeLimitTimer !== null;
  }

  override onStartPlaying(): void {
    if (this.hasLeft) return;
    this.showStartTips();
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_ARENA_BGM);
    EventManager.Instance.emit(this.mode.startEvent);
    this.battleData.startBattle();
    this.timeLimitTimer = mapLoopCall(() => {
      if (this.isFighting && this.battleData.clock.left <= 0) this.onLineUpSpent();
    }, 1);
  }

  override onReceiveBattleResult(result: BattleResult): void {
    super.onReceiveBattleResult(result);
    const target = result.TargetUnit;
    if (target.isBoss()) this.announceDamage();
    if (!result.IsStruckDown || !target.isMonster() || target.isSummonMonster()) return;
    if (target.UnitType !== pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS) this.battleData.struckMonsterCount++;
    else {
      this.battleData.struckBossCount++;
      this.settle();
    }
  }
  private announceDamage(): void {
    const before = this.damage;
    this.damage = this._syncManager.syncBattleData.getEnemyMap().get(this.battleData.BossUnitID)?.getTotalDamageTaken() ?? before;
    if (this.damage !== before) EventManager.Instance.emit(this.mode.damageEvent, before, this.damage);
  }

  override onTeamDefeated(): void {
    if (!this.isFighting) return;
    this.report(DUNGEON_STATUS_TYPE.DUNGEON_STATUS_TYPE_1, DUNGEON_USER_OPTION_TYPE.DUNGEON_USER_OPTION_TYPE_2);
    this.onLineUpSpent();
  }
  /** Called when the heroes have fallen or their time is up. */
  protected onLineUpSpent(): void {
    this.settle();
  }

  /** Asks the player whether to give up. The map is paused until then. */
  async offerExit(confirmExit: () => Promise<boolean>): Promise<void> {
    if (!this.isFighting) return;
    this._mapView?.pause();
    const givesUp = await confirmExit();
    if (!this.isFighting) return;
    if (!givesUp) return this._mapView?.resume();
    this.report(DUNGEON_STATUS_TYPE.DUNGEON_STATUS_TYPE_2, DUNGEON_USER_OPTION_TYPE.DUNGEON_USER_OPTION_TYPE_6);
    this.settle();
  }

  private report(status: number, option: number): void {
    AnalyticsService.Instance.onDungeonReport(this._mapType, status, option);
  }

  // --- the end

  settle(): void {
    const { battleData } = this;
    if (battleData.IsSettling || this.hasLeft) return;
    this.stopTimers();
    battleData.IsSettling = true;
    battleData.finishBattle();
    this._mapView?.pause();
    this._syncManager.syncBattleResultOnSettlement(true);
    void this.settlement.settleRun({
      wait: REPORT_DELAY,
      takeStatistics: () => {
        logger.info(`start complete ${this.mode.name} mapID:`, battleData.MapID);
        return this._syncManager.getSyncBattleInfo();
      },
      attempt: (statistics, isRetry) => this.attempt(statistics, isRetry),
      leave: () => void this.quit(),
    });
  }
  private async attempt(statistics: Uint8Array | undefined, isRetry: boolean): Promise<boolean> {
    const showResult = await this.complete(statistics);
    this._syncManager.completeSyncBattleInfo(!!showResult);
    if (!showResult) return false;
    if (!this.hasLeft) showResultInTurn(this, showResult);
    logger.info(`complete ${this.mode.name}${isRetry ? ' later' : ''}`);
    return true;
  }

  /** Leaves the map. No further report is sent. */
  async quit(): Promise<void> {
    if (this.hasLeft) return;
    this.abandon();
    this._mapView?.resume();
    await this.returnToWorld();
  }
  override unLoadMap(nextType: pb.MAP_TYPE): void {
    this.abandon();
    super.unLoadMap(nextType);
  }
  private abandon(): void {
    this.hasLeft = true;
    this.settlement.abandon();
    this.stopTimers();
  }
  protected stopTimers(): void {
    this.timeLimitTimer = stopMapTimer(this.timeLimitTimer);
  }
}

/** The map of the fight against a boss; undefined on any other map. */
export function currentBossMap(): BossMapManager | undefined {
  const map = GameMapManager.Instance.CurMapManager;
  return map instanceof BossMapManager ? map : undefined;
}

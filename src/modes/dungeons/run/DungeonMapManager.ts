/*
 * Drives one dungeon floor from its start to the next floor, a respawn, the end of the run or the
 * exit. After a kill that counts, the floor is checked; once cleared, it is settled at once or a
 * teleporter appears. Settling reports to the server, then completes the run or loads the next
 * floor. A dead team leads to the respawn view or the defeat view, depending on a counter.
 * Requests take time, so flags for a cleared floor, a dead team, a run given up and a map change
 * keep these paths from crossing.
 */
import { TrackingBulletUnit } from '#battle/skills/bullets/trackingBullet';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import type { Node, Point } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { TeamModule } from '#heroes/team/TeamModule';
import { RewardManager } from '#items/rewards/RewardManager';
import type { AreaRelationMap } from '#map/areas/AreaConst';
import type { BaseMapView } from '#map/BaseMapView';
import { GameMapManager } from '#map/GameMapManager';
import { DungeonDifficultyMap } from '#map/MapConst';
import { registerMapMode } from '#map/mapModes';
import type { RespawnInfo } from '#map/sync/BaseSyncBattleBatchData';
import { lookUpTheWay } from '#modes/core/lookUpTheWay';
import { ModeMapView } from '#modes/core/ModeMapView';
import { RunSettlement } from '#modes/core/settleRun';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { DUNGEON_STATUS_TYPE, DUNGEON_USER_OPTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_FAE02A } from '#ui/widgets/looks/ColorConst';
import { cheerWhereMapStands } from '#world/celebrate';
import { callToFight } from './callToFight';
import { DungeonFloor } from './DungeonFloor';
import { scrollDungeon, summonDungeon } from './dungeonKinds';

const { ERR_CODE_DUNGEON_COMPLETED, ERR_CODE_DUNGEON_ENTERED } = pb.ERR_CODE;
const { MAP_TYPE_SCROLL_DUNGEON, MAP_TYPE_SUMMON_DUNGEON } = pb.MAP_TYPE;
/** Seconds for which a cleared floor stays paused. */
const REPORT_DELAY = 4;
const logger = new Logger('DungeonMapManager');

export interface RespawnResult {
  isSuccess: boolean;
  respawnInfo?: RespawnInfo | null;
}

/** The map for one floor of a dungeon. Leads on to the next floor, a respawn, the end of the run or the exit. */
export class DungeonMapManager extends DungeonFloor {
  /**
   * Must be the first of these fields: the row and the run are taken from it, and the respawn
   * settings from the row. It holds what differs between the two dungeon types, such as their
   * requests, names and map paths.
   */
  private readonly kind = this._mapType === MAP_TYPE_SCROLL_DUNGEON ? scrollDungeon : summonDungeon;
  private readonly row = this.kind.current().row ?? new pb.ScrollDungeonListRow();
  /**
   * Kept as the same object for the manager's lifetime; completeDungeon compares it with the
   * current run to notice that the player has moved on.
   */
  readonly dungeonInfo = this.kind.current().run ?? new pb.DungeonRunInfo();
  private readonly respawnConfig = this.row.RespawnConfig ?? new pb.RespawnConfig();
  private readonly settlement = new RunSettlement();
  /** Incremented by each defeat and by each respawn. Determines the price and the limit of respawns. */
  private respawnTimes = 0;
  /**
   * Set once and not cleared, so later kills or a respawn can't settle the floor a second time.
   */
  private isCleared = false;
  /**
   * Makes sure that callToFight runs at most once on this floor.
   */
  private isLeaderAlone = false;
  private isTeamDead = false;
  /** True once the player has given the run up. */
  private hasLeft = false;
  /** True once a change of map has begun. */
  private isChangingMap = false;

  getAreaRelationMap(): AreaRelationMap {
    return this.kind.areas;
  }

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: this.kind.tileMapPath });
  }

  protected override onCompleteInitMapView(): void {
    if (!DungeonCenterModule.Instance.curFloorInfo) logger.error(`Can not find ${this.kind.errorName} floor info`);
    super.onCompleteInitMapView();
  }

  override isDisplayInCorners(): boolean {
    return true;
  }
  getDungeonName(): string {
    return this.kind.nameOf(this.row.DungeonID);
  }

  /** The name of the dungeon's difficulty. */
  getDungeonDescription(): string {
    return DungeonDifficultyMap.get(this.row.DungeonDifficulty) ?? '';
  }

  protected override onCompleteLoadNewMap(): void {
    lookUpTheWay(this);
  }

  override onStartPlaying(): void {
    const index = this.getDungeonFloorIndex();
    // The first floor introduces the dungeon with its difficulty; later ones show their number
    // instead.
    const line = index === 1 ? { subTip: this.getDungeonDescription(), subTipColor: COLOR_FAE02A } : { subTip: `第${index}层` };
    void GameViewCtrl.Instance.showFunctionTipsView({ tip: this.getDungeonName(), ...line, duration: 2, place: 'aside' });
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_DUNGEON_BGM);
    // On the previous floor, the last heroes died together with the last monster.
    if (!this.getAllHeroUnitList().length) this.onTeamDefeated();
  }

  // --- the end of the floor

  private get isLastFloor(): boolean {
    // On a dungeon of 3 floors this holds from index 3 on. It decides between completing the run
    // and asking for another floor.
    return this.dungeonInfo.TotalFloorCount <= this.getDungeonFloorIndex();
  }

  /**
   * Runs after each counted kill and again after a respawn. A dead team blocks it, so a floor
   * cleared by the same blow that killed the team is recognised only once the team is back.
   */
  protected _checkGameStatus(lastKilled: Readonly<Point>): void {
    if (this.isCleared || this.isTeamDead) return;
    if (!this._areAllMonstersKilled()) {
      this.callLoneLeader();
      return;
    }
    this.isCleared = true;
    // The floor may count as cleared with up to five normal kills missing, so 37/40 is raised to
    // 40/40 before the display reads it.
    this.killedMonsterCount = this.getMonsterCount();
    EventManager.Instance.emit(EventEnum.DUNGEON_UI_DATA_CHANGED);
    // Without automatic teleport the player walks on alone: a teleporter opens at the map's end
    // point if the row asks for it and the point can be worked out, otherwise where the last
    // monster fell.
    if (this.isLastFloor || this.row.IsAutoTeleport) void this.settleFloor();
    else this.MapElementView?.activeDungeonTeleportAtPos((this.row.IsUseMapTeleportPoint && this.endPointInWorld()) || lastKilled);
  }

  private callLoneLeader(): void {
    // The floor isn't cleared at this point, so once the normal monsters are all counted, it is a
    // boss that remains.
    if (this.isLeaderAlone || this.getKilledMonsterCount() < this.getMonsterCount()) return;
    this.isLeaderAlone = true;
    callToFight(this);
  }

  /**
   * Finds the end point in world coordinates by way of the team, whose position is known in both
   * systems. With the team at (100, 50) on the map and (700, 450) in the world, an end point at
   * (300, 80) becomes (900, 480). Undefined if either position is missing.
   */
  private endPointInWorld(): Point | undefined {
    const end = this.getTeleportPosition();
    const team = this.getTeamUnitPos();
    const teamInWorld = this.getTeamUnit()?.getUnitNodeWorldPos();
    return end && team && teamInWorld && { x: end.x + teamInWorld.x - team.x, y: end.y + teamInWorld.y - team.y };
  }

  /**
   * Pauses the floor and hands the report to the settlement, which gets callbacks for the
   * statistics, an attempt, leaving and whether the player has left. An attempt resolves to true
   * when it succeeded and to false when it didn't.
   */
  private async settleFloor(): Promise<void> {
    this.log('complete floor:', this.getDungeonFloorIndex());
    // Homing bullets would hang in the air.
    for (const unit of [...(this._mapView?.getUnitList() ?? [])]) if (unit instanceof TrackingBulletUnit) unit.onDestroyBullet();
    this._mapView?.pause();
    void cheerWhereMapStands(this.getAllHeroUnitList());
    await this.settlement.settleRun({
      wait: REPORT_DELAY,
      // Only the last floor hands over its statistics here. On the others enterNextFloor collects
      // them itself for each request.
      takeStatistics: () => (this.isLastFloor ? this._syncManager.getSyncBattleInfo() : undefined),
      attempt: (statistics, isRetry) => (this.isLastFloor ? this.completeDungeon(statistics, isRetry) : this.moveOn(isRetry)),
      leave: () => void this.quitDungeonMap(),
      leaveText: '退出副本',
      hasLeft: () => this.hasLeft,
    });
    if (this.isLastFloor) this.log('finishDungeon end');
  }

  private async moveOn(isRetry: boolean): Promise<boolean> {
    if (!isRetry) this.log('start enterNextFloor');
    const hasEntered = await this.enterNextFloor();
    if (isRetry && !hasEntered) this.log('enterNextFloor after');
    return hasEntered;
  }

  private async completeDungeon(statistics: Uint8Array | undefined, isRetry: boolean): Promise<boolean> {
    const centre = DungeonCenterModule.Instance;
    this.log('start completeDungeon id:', this.dungeonInfo.DungeonID);
    const reply = await this.kind.complete(this.dungeonInfo, statistics);
    // ERR_CODE_DUNGEON_COMPLETED counts as success too, so an attempt repeated after a lost reply
    // can still end the run.
    const isDone = reply?.Head?.Code === 0 || reply?.Head?.Code === ERR_CODE_DUNGEON_COMPLETED;
    // Told of failure as well as success, hence before the early return; a missing reply counts as
    // failure.
    this._syncManager.completeSyncBattleInfo(isDone);
    if (!reply || !isDone) return false;
    this.log(isRetry ? 'finishDungeon after' : 'finishDungeon');
    // The player may have left, and may be on another run by now.
    const isSameRun = this.kind.current().run === this.dungeonInfo;
    // Another run must not be ended by the late reply to this one.
    if (isSameRun) centre.finishDungeon();
    centre.Data.setSummonPortalBuildingInfo(reply.SummonPortalBuildingInfo);
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    // The rewards are booked by now, but the pass view would appear over whatever the player is
    // doing elsewhere.
    if (!isSameRun) return true;
    closePopups();
    void GameViewCtrl.Instance.showDungeonPassView(reply.Rewards);
    return true;
  }

  /**
   * Asks for the floor after this one and starts the change of map. True means that the change has
   * begun, not that the new floor is loaded.
   */
  override async enterNextFloor(): Promise<boolean> {
    const index = this.getDungeonFloorIndex() + 1;
    const reply = await this.kind.nextFloor(this.dungeonInfo, index, this._syncManager.getSyncBattleInfo());
    // ERR_CODE_DUNGEON_ENTERED is accepted like code 0, since a repeated request can find the
    // floor already entered. A reply without floor info still counts as a failure.
    const floor = reply?.Head?.Code === 0 || reply?.Head?.Code === ERR_CODE_DUNGEON_ENTERED ? reply.DungeonFloorInfo : null;
    this._syncManager.completeSyncBattleInfo(!!floor);
    if (!floor) this.log('enterNextFloor failed:', index);
    // Checked after the request, because the player may have given up or left while it was under
    // way.
    if (!floor || this.hasLeft || this.isChangingMap) return false;
    // Must be set before the change of map, as the next manager reads its floor info from here
    // when it is created.
    DungeonCenterModule.Instance.curFloorInfo = floor;
    void this._changeMap(floor.MapID);
    return true;
  }

  /** Changes to another floor. Living heroes keep their health; dead ones return with the next respawn. */
  private async _changeMap(mapID: number): Promise<void> {
    this.log('start _changeMap:', mapID);
    // Set before the pop-ups close: closing DungeonExitView calls resumeFloor, which must not
    // restart the old floor.
    this.isChangingMap = true;
    closePopups();
    // Taken before the change, while the old view still has its heroes. The IDs also choose who
    // comes along.
    const health = new Map(this._mapView?.getLiveHeroList().map(hero => [hero.UnitID, hero.Attribute.getHp()]));
    const survivors = TeamModule.Instance.getCurTeamHeroAry().filter(hero => health.has(hero.UnitID));
    const maps = GameMapManager.Instance;
    if (!(await maps.onChangeMapView(mapID, this._mapType, survivors))) return;
    // CurMapManager is the new floor's manager by now, not this one. A hero who left with 30
    // health starts there with 30 again.
    for (const [id, hp] of health) maps.CurMapManager?.getHeroUnit(id)?.Attribute.setHp(hp);
  }

  // --- defeat

  override onTeamDefeated(): void {
    // A floor that is being settled counts as won, even if the team dies now. The second test
    // keeps one death from being counted twice.
    if (this.settlement.isStarted || this.isTeamDead) return;
    // Comes before closePopups, so that closing the exit view can't resume the map under a dead
    // team.
    this.isTeamDead = true;
    this._mapView?.pause();
    AnalyticsService.Instance.onDungeonReport(
      this._mapType,
      DUNGEON_STATUS_TYPE.DUNGEON_STATUS_TYPE_1,
      DUNGEON_USER_OPTION_TYPE.DUNGEON_USER_OPTION_TYPE_2,
    );
    closePopups();
    const views = GameViewCtrl.Instance;
    // Counts first, then compares. With RespawnTimes 3 the counter stands at 1, 3 and 5 on three
    // defeats, since each respawn adds one in between: the first two offer a respawn and the third
    // ends in defeat.
    void (++this.respawnTimes > this.respawnConfig.RespawnTimes ? views.showDungeonDefeatView() : views.showDungeonRespawnView());
  }

  getRespawnCost(): pb.Cost {
    const { Cost, IncreaseValue } = this.respawnConfig;
    // With a base of 50 and an increase of 10, the first defeat costs 50 + 1 * 10 = 60 and the
    // second, with the counter at 3, costs 80. Without a configured cost the base is 0.
    return new pb.Cost({ ...Cost[0], Value: (Cost[0]?.Value ?? 0) + this.respawnTimes * IncreaseValue });
  }

  getRespawnCD(): number {
    return this.respawnConfig.RespawnCD;
  }

  getRespawnBuffID(): number {
    return this.respawnConfig.RespawnBuffID;
  }

  /**
   * Only asks the server and books its rewards. The caller must pass respawnInfo to
   * onRespawnTeamUnit to bring the team back.
   */
  async requestRespawn(): Promise<RespawnResult> {
    const reply = await this.kind.respawn(this.dungeonInfo, this.respawnTimes);
    if (reply?.Head?.Code !== 0) return { isSuccess: false };
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    return { isSuccess: true, respawnInfo: reply.RespawnInfo };
  }

  override onRespawnTeamUnit(info?: RespawnInfo | null): void {
    super.onRespawnTeamUnit(info);
    // Heroes who died on an earlier floor were left behind at the change of map, so they are added
    // here. This precedes the buff, which they are to receive too.
    for (const hero of TeamModule.Instance.getCurTeamHeroAry()) if (!this.getHeroUnit(hero.UnitID)) this.onHeroUnitEnterTeam(hero);
    for (const hero of this.getAllHeroUnitList()) BattleSettlement.Instance.onSettleUnitBuff(hero, hero, this.getRespawnBuffID());
    this.respawnTimes++;
    // Must be cleared before the check below, which returns at once for a dead team.
    this.isTeamDead = false;
    // The last monster may have died together with the team.
    const team = this.getTeamUnit();
    if (team) this._checkGameStatus(team.getUnitNodeWorldPos());
  }

  // --- leaving

  /** Resumes the floor when a pop-up closes, unless the floor has ended or the team is dead. */
  resumeFloor(): void {
    // A cleared floor whose teleporter is still waiting does resume, because the player has to
    // walk there.
    if (!this.isTeamDead && !this.hasLeft && !this.isChangingMap && !this.settlement.isStarted) this._mapView?.resume();
  }

  /**
   * Gives up the run: no further floor is requested. On the last floor a report that is under way still goes on, and its rewards are
   * booked.
   */
  giveUp(): void {
    this.hasLeft = true;
    if (!this.isLastFloor) this.settlement.abandon();
  }

  /** Returns to the world map, without a request to the server. */
  async quitDungeonMap(): Promise<void> {
    // Also makes a second call harmless, for instance from a view that closes while the return is
    // under way.
    if (this.isChangingMap) return;
    this.giveUp();
    this.isChangingMap = true;
    closePopups();
    // Resumes the view directly, since resumeFloor would refuse now that the run is marked as
    // left.
    this._mapView?.resume();
    await GameMapManager.Instance.turnBackToWorldMapView();
  }

  private log(text: string, ...values: number[]): void {
    logger.info(`${this.kind.logPrefix} ${text}`, ...values);
  }
}
// Runs when the module is loaded. Both map types share the class, and its kind field tells them
// apart.
registerMapMode(MAP_TYPE_SCROLL_DUNGEON, DungeonMapManager);
registerMapMode(MAP_TYPE_SUMMON_DUNGEON, DungeonMapManager);

/** The current floor; undefined on any other map. */
export function currentFloor(): DungeonMapManager | undefined {
  const map = GameMapManager.Instance.CurMapManager;
  return map instanceof DungeonMapManager ? map : undefined;
}

/** Closes the views that the player may have opened over a floor. */
function closePopups(): void {
  // The respawn and pass views aren't listed, as they close themselves. Closing the exit view
  // calls resumeFloor, so callers set their flags first.
  for (const form of [ViewForms.DungeonExitView, ViewForms.DungeonBagView, ViewForms.DungeonDefeatView])
    void GameUIManager.Instance.closeView(form);
}

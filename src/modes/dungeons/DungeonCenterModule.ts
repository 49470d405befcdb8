/*
 * Sends the requests of the summon portal and its dungeons, and keeps what a run needs while it
 * moves from floor to floor. Login loads the tables and then fetches the building, whose state
 * goes into Data. A run is entered, moves through its floors and is completed by requests that
 * carry the same identifying fields from its DungeonRunInfo. These methods only send and return
 * the reply; storing the run's info in the fields is left to the callers. Around them,
 * startDungeon and finishDungeon take the times, and finishing also clears the run's data.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { isEquipRecord } from '#items/contracts';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameMapManager } from '#map/GameMapManager';
import { untilAnswered } from '#modes/core/untilAnswered';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { DungeonCenterData, type ScrollRow, type SummonRow } from './DungeonCenterData';
import { isOneOfAKind } from './loot';

declare module '#framework/services' {
  interface Services {
    DungeonCenterModule: DungeonCenterModule;
  }
}

/**
 * The recorded battle info sent with a floor change or a completion; undefined if there is none.
 */
type Statistics = Uint8Array | undefined;

/** The fields that identify a run in each of its requests. */
const keyOf = ({ DungeonID, DungeonMapID, DungeonToken, DungeonMapAlgoGroupID }: pb.DungeonRunInfo) => ({
  DungeonID,
  DungeonMapID,
  DungeonToken,
  DungeonMapAlgoGroupID,
});

/** The summon portal and the dungeons. Sends their requests, and keeps the data of a run from floor to floor. */
export class DungeonCenterModule extends BaseModule<DungeonCenterModule>() {
  readonly Data = new DungeonCenterData();

  /**
   * Summon and scroll dungeons have separate fields for row and run info. All four are emptied
   * together by clearDungeonData.
   */
  summonDungeonCfg: SummonRow | undefined;
  scrollDungeonCfg: ScrollRow | undefined;
  summonDungeonInfo: pb.DungeonRunInfo | undefined;
  scrollDungeonInfo: pb.DungeonRunInfo | undefined;
  /** The current floor. Kept after the run for its reports. */
  curFloorInfo: pb.DungeonFloorInfo | undefined;

  private readonly droppedPropMap = new Map<number, BasePropData>();
  private dungeonStartTime = 0;
  private dungeonEndTime = 0;

  /** Compares items for the bag: equipment by quality, everything else by type and id. */
  static sortPropData(this: void, a: BasePropData, b: BasePropData): number {
    // As soon as one of the two isn't equipment, type decides and then the id, both ascending.
    if (!isEquipRecord(a) || !isEquipRecord(b)) return a.getPropType() - b.getPropType() || a.getPropID() - b.getPropID();
    // Higher quality comes first: 5 against 3 gives 3 - 5 = -2, which puts the 5 in front. At
    // equal quality identified pieces precede unidentified ones, and the type settles the rest.
    return b.getQuailty() - a.getQuailty() || Number(b.getIsIdentify()) - Number(a.getIsIdentify()) || a.getPropType() - b.getPropType();
  }

  onLoginSuccess(): void {
    // Both events fetch the building again, so that progress held by the server is read anew after
    // a level change.
    for (const event of [EventEnum.TEAM_LEVEL_CHANGED, EventEnum.VIP_LEVEL_UP])
      EventManager.Instance.on(event, this.initSummonPortalBuildingInfo, this);
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_SUMMON_PORTAL);
    // Must precede the first fetch, which takes the building's id from the loaded table.
    this.Data.loadDungeonConfig();
    void this.initSummonPortalBuildingInfo();
  }

  // --- the building

  async initSummonPortalBuildingInfo(): Promise<void> {
    // No request is sent while the building is locked or the world map isn't there. Data then
    // keeps its starting values until a later call succeeds.
    if (!GameMapManager.Instance.WorldMapManager?.isBuildingUnlock(this.Data.buildingID)) return;
    const reply = await this.requestSummonPortalBuildInfo(this.Data.buildingID);
    if (!this.isValidRsp(reply)) return;
    this.Data.setSummonPortalBuildingInfo(reply.SummonPortalBuildingInfo);
    // The props are passed on with the current server time, and only if the reply has some.
    if (reply.PropInfos.length) PropModule.Instance.updateConsumePropDataWithPropInfoList(reply.PropInfos, GameTime.getServerTimeMS());
  }

  override readAnew(): Promise<void> {
    return this.initSummonPortalBuildingInfo();
  }

  requestSummonPortalBuildInfo(BuildingID: number) {
    return this.sendReq(new pb.GetSummonPortalBuildingInfoReq({ BuildingID }));
  }

  /**
   * Doesn't touch Data. The caller has to apply the reply for the new level or end time to appear.
   */
  upgradeSummonPortalBuilding(BuildingID: number) {
    return this.sendReq(new pb.UpgradeSummonPortalBuildingReq({ BuildingID }));
  }

  speedUpSummonPortalBuilding(BuildingID: number) {
    return this.sendReq(new pb.SpeedUpSummonPortalUpgradeReq({ BuildingID }));
  }

  // --- requests of a run

  /** Whether the server may have started a run of this dungeon for a request whose reply was lost. */
  mayHaveStarted({ DungeonID }: SummonRow | ScrollRow): boolean {
    // Both kinds of entry request are checked, and the dungeon's id must match too, so a lost
    // reply for one dungeon says nothing about another.
    const { unansweredRun } = this;
    return (
      (unansweredRun instanceof pb.EnterSummonDungeonReq || unansweredRun instanceof pb.EnterScrollDungeonReq) &&
      unansweredRun.DungeonID === DungeonID
    );
  }

  enterSummonDungeon(DungeonID: number) {
    return this.sendReq(new pb.EnterSummonDungeonReq({ DungeonID }), { begins: true });
  }

  /**
   * The caller supplies the floor index, as the module doesn't count floors. The run's token and
   * ids come from keyOf, so run must be the info of the run in progress.
   */
  enterSummonDungeonNextFloor(run: pb.DungeonRunInfo, FloorIndex: number, SyncBattleInfoBuf: Statistics) {
    return this.sendReq(new pb.EnterSummonDungeonNextFloorReq({ ...keyOf(run), FloorIndex, SyncBattleInfoBuf }), { forRun: true });
  }

  completeSummonDungeon(run: pb.DungeonRunInfo, SyncBattleInfoBuf: Statistics) {
    return this.sendReq(new pb.CompleteSummonDungeonReq({ ...keyOf(run), SyncBattleInfoBuf }), { forRun: true });
  }

  /**
   * RespawnTimes is the caller's count; none is kept here.
   */
  respawnSummonDungeon(run: pb.DungeonRunInfo, RespawnTimes: number) {
    return this.sendReq(new pb.RespawnSummonDungeonReq({ ...keyOf(run), RespawnTimes }), untilAnswered);
  }

  /**
   * A sweep needs no run: it carries no token and is sent without the options that mark a run's
   * requests.
   */
  sweepSummonDungeon(DungeonID: number, RemainSweepCount: number) {
    return this.sendReq(new pb.SummonDungeonSweepReq({ DungeonID, RemainSweepCount }));
  }

  enterScrollDungeon(DungeonID: number) {
    return this.sendReq(new pb.EnterScrollDungeonReq({ DungeonID }), { begins: true });
  }

  enterScrollDungeonNextFloor(run: pb.DungeonRunInfo, FloorIndex: number, SyncBattleInfoBuf: Statistics) {
    return this.sendReq(new pb.EnterScrollDungeonNextFloorReq({ ...keyOf(run), FloorIndex, SyncBattleInfoBuf }), { forRun: true });
  }

  completeScrollDungeon(run: pb.DungeonRunInfo, SyncBattleInfoBuf: Statistics) {
    return this.sendReq(new pb.CompleteScrollDungeonReq({ ...keyOf(run), SyncBattleInfoBuf }), { forRun: true });
  }

  respawnScrollDungeon(run: pb.DungeonRunInfo, RespawnTimes: number) {
    return this.sendReq(new pb.RespawnScrollDungeonReq({ ...keyOf(run), RespawnTimes }), untilAnswered);
  }

  // --- the run

  startDungeon(): void {
    this.dungeonStartTime = GameTime.getGameTime();
  }

  finishDungeon(): void {
    // The end is noted before the data is cleared. Clearing leaves both times alone, so
    // getDungeonPlayedTime still works afterwards.
    this.dungeonEndTime = GameTime.getGameTime();
    this.clearDungeonData();
  }

  /** The duration of the last finished run in seconds. */
  getDungeonPlayedTime(): number {
    // Only meaningful between finishDungeon and the next startDungeon: a start at 1000 and an end
    // at 1180 give 180. During a run the end time is still that of the run before.
    return this.dungeonEndTime - this.dungeonStartTime;
  }

  clearDungeonData(): void {
    this.summonDungeonCfg = this.summonDungeonInfo = this.scrollDungeonCfg = this.scrollDungeonInfo = undefined;
    // Emptied, not replaced, so anyone who still holds the map from getDroppedPropMap sees it
    // become empty. Copy the entries first if they are needed after the run.
    this.droppedPropMap.clear();
  }

  /** The items dropped in this run, by item id. All runs use the same map object. */
  getDroppedPropMap(): ReadonlyMap<number, BasePropData> {
    return this.droppedPropMap;
  }

  /** Adds an item that may drop to the bag, with a count of 0. */
  initLootPropMap(range: pb.DungeonLootRange): void {
    const { Loot: loot, PreviewReward } = range;
    // The first range for an item wins. Skipping known ids matters, because a fresh entry would
    // replace the existing one and lose its count.
    if (!loot || this.droppedPropMap.has(loot.PropID)) return;
    const rewards = RewardManager.Instance;
    // One-of-a-kind items take their record from the first preview reward, all others from the
    // loot itself.
    const entry = isOneOfAKind(loot.PropType) ? rewards.getPropDataListWithReward(PreviewReward)[0] : rewards.getPropDataByLoot(loot);
    // Either source may bring a count of its own, which has to be removed before the item appears
    // in the bag. If no record came out, the range is logged and nothing is added.
    entry?.cleanCount();
    if (entry) this.droppedPropMap.set(loot.PropID, entry);
    else logger.error('wrong lootRange:', range);
  }
}
provide('DungeonCenterModule', () => DungeonCenterModule.Instance);

/**
 * Can stand below the class because initLootPropMap reads it only when it runs, after the module
 * has been evaluated.
 */
const logger = new Logger('DungeonCenterModule');

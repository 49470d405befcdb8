import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { entryOf } from '#map/lists';
import { BaseModule } from '#net/BaseModule';
import { BroadcastService } from '#net/BroadcastService';
import { GameNetService } from '#net/GameNetService';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { pb } from '#protocol/pb';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { UsedChestPoints } from './UsedChestPoints';

declare module '#framework/services' {
  interface Services {
    FunctionChestModule: FunctionChestModule;
  }
}

export interface ChestInfo {
  readonly chestID: number;
  /** The id of the function unit that shows the chest. */
  readonly unitID: number;
  /** The chest's place, or the monster that dropped it. */
  readonly sourceID: number;
  readonly isMonsterChest: boolean;
  readonly loots: readonly pb.Loot[];
}
export type OpenedChest = pb.OpenFunctionChestUnitRsp | pb.OpenMonsterChestRsp;

export class FunctionChestData extends BaseData {
  /** The chests of places, by map and place. */
  readonly mapAreaChestMap = new Map<number, Map<number, ChestInfo>>();
  /** The chests that monsters dropped, by the monster's unit id. */
  readonly monsterChestMap = new Map<number, ChestInfo>();
  readonly allChestMap = new Map<number, ChestInfo>();
}

const TRIES = 5;
/** Chests per day, as assumed until the first reply. */
const USUAL_DAILY_COUNT = 20;
/** Reply codes that mean that the chest is gone, even if it gave nothing. */
const openedCodes: readonly number[] = [0, pb.ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION, pb.ERR_CODE.ERR_CODE_CHEST_ClAIMED];

/** The chests on the world maps: how many are left today, where they are, and when the next one appears. */
export class FunctionChestModule extends BaseModule<FunctionChestModule>() {
  readonly Data = new FunctionChestData();
  maxChestCount = USUAL_DAILY_COUNT;
  leftChestCount = USUAL_DAILY_COUNT;
  /** For each map and place, the game time from which the next chest can be requested. */
  private readonly nextRequestTimes = new Map<number, Map<number, number>>();
  private readonly usedPoints = new UsedChestPoints();
  /** Timer for the next request for a chest. All places share it, so a new request replaces the former. */
  private refreshTimer: ReturnType<typeof setTimeout> | undefined;

  onLoginSuccess(): void {
    void this.updateChestInfo();
    this.usedPoints.load();
    EventManager.Instance.on(EventEnum.DAY_RENEWED, this._onNewDay, this);
    BroadcastService.Instance.askAfterOpening(this, () => this.updateChestInfo());
    EventManager.Instance.on(EventEnum.PRIVILEGE_CHANGE, this.onPrivilegeChange, this);
  }
  private _onNewDay(): void {
    this.usedPoints.clear();
    void this.updateChestInfo();
    GameMapManager.Instance.WorldMapView?.clearShownHintChest();
  }
  onPrivilegeChange(types: readonly pb.PRIVILEGE_TYPE[]): void {
    if (types.includes(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_FUNCTION_CHEST_EXTRA_NUM)) void this.updateChestInfo();
  }

  // --- today

  isChestRunOut(): boolean {
    return this.leftChestCount <= 0;
  }
  async updateChestInfo(): Promise<void> {
    const reply = await this.ask(new pb.GetFunctionChestInfoReq());
    if (reply) this.takeCounts(reply.FunctionChestInfo);
  }
  private takeCounts(info: pb.FunctionChestInfo | null): void {
    if (!info) return;
    this.maxChestCount = info.ChestMaxCount;
    this.leftChestCount = info.ChestMaxCount - info.ClaimedChestCount;
  }
  override readAnew(): Promise<void> {
    return this.updateChestInfo();
  }
  isChestPointUsed(mapID: number, point: string): boolean {
    return this.usedPoints.has(mapID, point);
  }
  addUsedChestPointID(mapID: number, point: string): void {
    this.usedPoints.add(mapID, point);
  }

  // --- chests of places

  hasAreaChest(mapID: number, placeID: number): boolean {
    return this.Data.mapAreaChestMap.get(mapID)?.has(placeID) ?? false;
  }
  canRequestAreaChest(mapID: number, placeID: number): boolean {
    return !this.isChestRunOut() && (this.nextRequestTimes.get(mapID)?.get(placeID) ?? 0) <= GameTime.getGameTime();
  }
  async requestAreaChest(mapID: number, placeID: number): Promise<void> {
    if (!this.canRequestAreaChest(mapID, placeID)) return;
    const reply = await this.ask(new pb.GetFunctionChestUnitInfoReq({ WorldID: mapID, AreaID: placeID }));
    if (!reply) return;
    if (reply.ChestUnitInfo && reply.ChestUnitInfo.ChestID > 0) {
      const chest = this.rememberChest(reply.ChestUnitInfo, false);
      entryOf(this.Data.mapAreaChestMap, mapID, () => new Map()).set(chest.sourceID, chest);
    }
    if (reply.NextFreshTime > 0) this._setNextRequestTimer(reply.NextFreshTime, mapID, placeID);
  }
  /** Opens the chest of a place. Undefined if that failed and the chest is still there. */
  async openChest(placeID: number, ChestID: number, IsAD: boolean): Promise<OpenedChest | undefined> {
    const mapID = GameMapManager.Instance.CurMapManager?.MapID ?? 0;
    const answer = await this.sendReq(new pb.OpenFunctionChestUnitReq({ ChestID, IsAD }), { tries: TRIES });
    const reply = answer ?? (await this.findOpened(mapID, placeID, ChestID));
    if (!this.takeOpened(reply, ChestID)) return undefined;
    entryOf(this.nextRequestTimes, mapID, () => new Map()).set(placeID, reply.NextFreshTime);
    this.Data.mapAreaChestMap.get(mapID)?.delete(placeID);
    this._setNextRequestTimer(reply.NextFreshTime, mapID, placeID);
    const scene = FeedGameSubscribeUtils.getWroldBoxClaimSceneByTimes(reply.FunctionChestInfo?.ClaimedChestCount ?? 0);
    GameTime.delayCall(() => FeedGameSubscribeUtils.showSubscribeView(scene), 2);
    return reply;
  }
  /** After a lost reply, checks whether the place's chest is gone. Its contents are already among the player's items then. */
  private async findOpened(WorldID: number, AreaID: number, chestID: number): Promise<pb.OpenFunctionChestUnitRsp | null> {
    // Without a connection, the request wasn't sent.
    if (!GameNetService.Instance.isOpen()) return null;
    const place = await this.ask(new pb.GetFunctionChestUnitInfoReq({ WorldID, AreaID }));
    if (!place || place.ChestUnitInfo?.ChestID === chestID) return null;
    return new pb.OpenFunctionChestUnitRsp({ Head: { Code: 0 }, NextFreshTime: place.NextFreshTime });
  }
  private _setNextRequestTimer(time: number, mapID: number, placeID: number): void {
    clearTimeout(this.refreshTimer);
    this.refreshTimer = setTimeout(() => void this._delayShowChest(mapID, placeID), 1000 * Math.max(0, time - GameTime.getGameTime() + 1));
  }
  private async _delayShowChest(mapID: number, placeID: number): Promise<void> {
    await this.requestAreaChest(mapID, placeID);
    const world = GameMapManager.Instance.WorldMapManager;
    if (world?.MapID === mapID && world.MapPlaceID === placeID && this.hasAreaChest(mapID, placeID)) await world.MapView?.tryShowChest();
  }

  // --- chests of monsters

  hasMonsterChest(monsterID: number): boolean {
    return this.Data.monsterChestMap.has(monsterID);
  }
  async getMonsterChest(MonsterID: number): Promise<ChestInfo | undefined> {
    const known = this.Data.monsterChestMap.get(MonsterID);
    if (known) return known;
    const reply = await this.ask(new pb.GetMonsterChestInfoReq({ MonsterID }), { tries: TRIES });
    if (!reply?.MonsterChestUnitInfo) return undefined;
    const chest = this.rememberChest(reply.MonsterChestUnitInfo, true);
    this.Data.monsterChestMap.set(chest.sourceID, chest);
    return chest;
  }
  async openMonsterChest(MonsterID: number, ChestID: number, IsAD: boolean): Promise<OpenedChest | undefined> {
    const reply = await this.sendReq(new pb.OpenMonsterChestReq({ MonsterID, ChestID, IsAD }), { tries: TRIES });
    if (!this.takeOpened(reply, ChestID)) return undefined;
    this.Data.monsterChestMap.delete(MonsterID);
    return reply;
  }

  private rememberChest({ ChestID, UnitID, SourceID, Loots }: pb.ChestUnitInfo, isMonsterChest: boolean): ChestInfo {
    const chest = { chestID: ChestID, unitID: UnitID, sourceID: SourceID, isMonsterChest, loots: Loots };
    this.Data.allChestMap.set(ChestID, chest);
    return chest;
  }
  private takeOpened<R extends OpenedChest>(reply: R | null, chestID: number): reply is R {
    if (!reply?.Head || !openedCodes.includes(reply.Head.Code)) {
      tellRefusal(reply);
      return false;
    }
    this.takeCounts(reply.FunctionChestInfo);
    this.Data.allChestMap.delete(chestID);
    return true;
  }
}
provide('FunctionChestModule', () => FunctionChestModule.Instance);

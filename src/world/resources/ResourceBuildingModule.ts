/*
 * Owns the state objects of the resource buildings and exchanges their data with the server. Login
 * builds the objects from the config table, subscribes to what can change their red dots, and then
 * fetches the state of the unlocked buildings. `refresh` writes replies into the objects, which
 * announce the changes themselves. The requests for an upgrade, a speed-up and a claim only return
 * the reply, so their callers have to store it.
 */
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import type { BasePropData } from '#items/records/BasePropData';
import { GameMapManager } from '#map/GameMapManager';
import { BaseModule } from '#net/BaseModule';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { ResourceBuildingRedDotType, ResourceBuildUpgradeData } from './ResourceBuildUpgradeData';

export class ResourceBuildingData extends BaseData {
  /**
   * The objects stay the same from their creation on, so views can hold on to them and find new
   * state there after each reply.
   */
  private readonly byID = new Map<number, ResourceBuildUpgradeData>();

  loadResourceBuildingConfig(): void {
    const rows = ConfigModule.getConfigAry('ResourceBuilding') ?? [];
    // The table has one row per building and level; the set reduces the repeated ids to one each.
    for (const id of new Set(rows.map(({ BuildingID }) => BuildingID))) {
      const levels = rows.filter(({ BuildingID }) => BuildingID === id);
      // A building that exists already is kept when this runs again. A new object would lose its
      // level, and its predecessor's timers would go on running.
      if (!this.byID.has(id)) this.byID.set(id, new ResourceBuildUpgradeData(id, levels));
    }
  }
  getResourceBuildingIDs(): number[] {
    return [...this.byID.keys()];
  }
  getResourceBuildingUpgradeData(id: number): ResourceBuildUpgradeData | undefined {
    return this.byID.get(id);
  }
  updateRedDots(): void {
    for (const building of this.byID.values()) building.updateRedDot();
  }
}

/** The ranch, the logging camp and the mine. Their requests return the reply whatever its code. */
export class ResourceBuildingModule extends BaseModule<ResourceBuildingModule>() {
  readonly Data = new ResourceBuildingData();

  /**
   * The order matters: red dots are registered before anything sets them, and the config is loaded
   * before `readAnew`, which takes its ids from it.
   */
  onLoginSuccess(): void {
    for (const redDot of ResourceBuildingRedDotType.values()) RedDotModule.Instance.registerReddot(redDot);
    this.Data.loadResourceBuildingConfig();
    // A higher team level can make an upgrade possible, and so can a change of the currencies
    // below.
    EventManager.Instance.on(EventEnum.TEAM_LEVEL_CHANGED, this.Data.updateRedDots, this.Data);
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropCountChanged, this);
    void this.readAnew();
  }
  override async readAnew(): Promise<void> {
    // While there is no world map manager, no building counts as unlocked and no request is sent.
    const built = this.Data.getResourceBuildingIDs().filter(id => GameMapManager.Instance.WorldMapManager?.isBuildingUnlock(id));
    if (built.length) await this.refresh(built);
  }
  private onPropCountChanged(prop: BasePropData): void {
    // Changes of other props are ignored, which spares a check of each building whenever some item
    // is gained or used.
    if (prop.getPropType() === pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY) this.Data.updateRedDots();
  }

  /** Fetches the state of the buildings. Returns false if that failed. */
  async refresh(ids: number[]): Promise<boolean> {
    const reply = await this.requestResourceBuildingInfo(ids);
    if (!this.isValidRsp(reply)) return false;
    // Buildings that aren't in the table are skipped. Each call restarts the building's timers and
    // may send an event before this method returns.
    for (const info of reply.ResourceBuildingInfos) this.Data.getResourceBuildingUpgradeData(info.BuildingID)?.setResourceBuildInfo(info);
    return true;
  }
  requestResourceBuildingInfo(BuildingIDs: number[]): Promise<pb.GetResourceBuildingInfoRsp | null> {
    return this.sendReq(new pb.GetResourceBuildingInfoReq({ BuildingIDs }));
  }
  /**
   * Starts an upgrade. The caller has to check the reply's code and pass its
   * `ResourceBuildingInfo` to the building; until then, the building still counts as not
   * upgrading.
   */
  upgradeResourceBuilding(BuildingID: number): Promise<pb.UpgradeResourceBuildingRsp | null> {
    return this.sendReq(new pb.UpgradeResourceBuildingReq({ BuildingID }));
  }
  speedUpResourceBuildingUpgrade(BuildingID: number): Promise<pb.SpeedUpResourceBuildingUpgradeRsp | null> {
    return this.sendReq(new pb.SpeedUpResourceBuildingUpgradeReq({ BuildingID }));
  }
  /**
   * Doesn't empty the store in the building's object; the caller does that with the reply.
   */
  async claimResourceBuildingOutput(BuildingID: number): Promise<pb.ClaimResourceBuildingOutputRsp | null> {
    const reply = await this.sendReq(new pb.ClaimResourceBuildingOutputReq({ BuildingID }));
    // Isn't waited for, so the caller gets the reply without this delay.
    GameTime.delayCall(() => FeedGameSubscribeUtils.showSubscribeView(pb.FEED_GAME_SCENE.FEED_GAME_SCENE_CITY_RES_REWARD), 2);
    return reply;
  }
}

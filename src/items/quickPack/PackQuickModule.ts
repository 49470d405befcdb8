import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommonGetWayModule } from '../getWays/CommonGetWayModule';
import { RewardManager } from '../rewards/RewardManager';
import { PackQuickConfigManager } from './PackQuickConfigManager';
import type { PackQuickExchangeConfigData } from './PackQuickExchangeConfigData';
import type { PackQuickView } from './PackQuickView';

declare module '#framework/services' {
  interface Services {
    PackQuickModule: PackQuickModule;
  }
}

const logger = new Logger('PackQuickModule');

/** Sells an activity's tickets to players who have run out of them. */
export class PackQuickModule extends BaseModule<PackQuickModule>() {
  /** By activity id: the number that the player may still buy today. Missing until the server has been asked. */
  private readonly _availableMap = new Map<number, number>();

  constructor() {
    super();
    EventManager.Instance.on(EventEnum.DAY_RENEWED, () => this._availableMap.clear(), this);
  }

  getAvailable(activityID: number): number | undefined {
    return this._availableMap.get(activityID);
  }
  setAvailable(activityID: number, count: number): void {
    this._availableMap.set(activityID, count);
  }

  /** Opens the purchase of an activity's tickets. If none may be bought today, shows the other ways to get them. */
  async showPackQuickView(activityID: number): Promise<PackQuickView | undefined> {
    const config = this._availableMap.has(activityID)
      ? PackQuickConfigManager.Instance.getConfigByActivityID(activityID)
      : await this.onGetPackQuickExchangeInfoReq(activityID);
    if (!config) return undefined;
    if (!config.IsLimitBuy) return GameViewCtrl.Instance.showPackQuickView(config);
    this.showOtherWays(config);
    return undefined;
  }
  showOtherWays(config: PackQuickExchangeConfigData): void {
    CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, config.getPropID());
  }

  async onGetPackQuickExchangeInfoReq(ActivityID: number): Promise<PackQuickExchangeConfigData | null> {
    const config = PackQuickConfigManager.Instance.getConfigByActivityID(ActivityID);
    if (!config) {
      logger.error('attemp find PackQuickExchangeConfigData is NULL ! activityID: ', ActivityID);
      return null;
    }
    const reply = await this.ask(new pb.GetPackQuickExchangeInfoReq({ ActivityID }));
    // After a failed request the number stays unknown, so the next call asks again.
    if (reply) config.setRealAvailable(reply.AvailableNum);
    return config;
  }
  override async readAnew(): Promise<void> {
    await Promise.all([...this._availableMap.keys()].map(id => this.onGetPackQuickExchangeInfoReq(id)));
  }
  async onPackQuickExchangeReq(ActivityID: number, Num: number): Promise<void> {
    const reply = await this.ask(new pb.PackQuickExchangeReq({ ActivityID, Num }));
    if (!reply) return;
    this.setAvailable(ActivityID, reply.RemainNum);
    RewardManager.Instance.onProcessRewards(reply.Rewards);
  }
}
provide('PackQuickModule', () => PackQuickModule.Instance);

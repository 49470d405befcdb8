import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';
import { recordOf } from '../widget/itemEntry';

/** An item that an activity sells singly, and its price. */
export class PackQuickExchangeConfigData extends BaseData {
  private _activityID = 0;
  /** The number that a player may buy each day. */
  private _availableNum = 0;
  private _propData: BasePropData | null = null;
  /** The price of one item. */
  private _propCost: BasePropData | null = null;

  initWithCfg({ ActivityID, AvailableNum, Loots, Costs }: ConfigRow<'PackQuickExchange'>): void {
    this._activityID = ActivityID;
    this._availableNum = AvailableNum;
    this._propData = recordOf(Loots[0]);
    this._propCost = recordOf(Costs[0]);
  }
  get ActivityID(): number {
    return this._activityID;
  }

  /** The number that the player may still buy today. */
  get RealAvailable(): number {
    return services.PackQuickModule.getAvailable(this._activityID) ?? 0;
  }
  setRealAvailable(count: number): void {
    services.PackQuickModule.setAvailable(this._activityID, count);
  }
  /** True if the player may buy no more today. */
  get IsLimitBuy(): boolean {
    return this.RealAvailable <= 0;
  }
  get LimitBuyLabel(): string {
    return Formatter.formatText(languages.gift_limit_name, this.RealAvailable, this._availableNum);
  }

  getPropData(): BasePropData | null {
    return this._propData;
  }
  getPropID(): number {
    return this._propData?.getPropID() ?? 0;
  }
  getPropName(): string {
    return this._propData?.getPropName() ?? '';
  }
  getOwnCount(): number {
    return PropModule.Instance.getConsumePropCount(this.getPropID());
  }
  getOwnCountLabel(): string {
    return Formatter.formatText(languages.shop_current_own, this.getOwnCount());
  }

  get CostID(): number {
    return this._propCost?.getPropID() ?? 0;
  }
  getCostTexture(): string {
    return this._propCost?.getTexturePath() ?? '';
  }
  getCostCount(): number {
    return this._propCost?.getPropCount() ?? 0;
  }
  getCanSelectMaxCount(): number {
    const held = PropModule.Instance.getConsumePropCount(this.CostID);
    return held > 0 ? Math.min(this.RealAvailable, Math.floor(held / this.getCostCount())) : 0;
  }
  /** Whether the player can pay for that many items. */
  getEnough(count: number): boolean {
    return PropModule.Instance.getConsumePropCount(this.CostID) >= count * this.getCostCount();
  }
}

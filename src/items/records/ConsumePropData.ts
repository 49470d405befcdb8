/*
 * Fills a record of a stackable item from a server message, a price, loot or a plain id and
 * number. Each of these ways picks a count and a delta, and one shared step stores them and caps
 * the count. The cap and the item's id come from `initWithConfig`, which has to run first: with a
 * cap of 0, a count of 5 would become 0.
 */
import { isHeroClip } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { BasePropData } from './BasePropData';
import { PropConfigManager } from './PropConfigManager';
import { PropUtils } from './PropUtils';

/** A stackable item: currency, material, chest, ticket or hero clip. */
export class ConsumePropData extends BasePropData {
  initWithPropInfo(info: pb.PropInfo | null | undefined): void {
    if (info) this.takeInfo(info, info.Count);
  }
  /** Takes the gained number as count, not the player's new total. */
  initWithRewardPropInfo(info: pb.PropInfo | null | undefined): void {
    if (info) this.takeInfo(info, info.DeltaCount);
  }
  initWithIdAndCount(id: number, count: number): void {
    if (!id) return;
    this._PID = id;
    this.setCounts(count, count);
  }
  override initWithCost(cost: pb.Cost | null | undefined): void {
    if (!cost) return;
    super.initWithCost(cost);
    this._discount = cost.Discount;
    // A price of 5 gives a count of 5 and a delta of -5.
    this.setCounts(cost.Value, -cost.Value);
  }
  override initWithLoot(loot: pb.Loot | null | undefined): void {
    if (!loot) return;
    super.initWithLoot(loot);
    this.setCounts(loot.Value, loot.Value);
  }

  /** Takes the server's count. False if the data isn't newer than the record, or belongs to another item. */
  updateWithPropInfo(info: pb.PropInfo, time: number): boolean {
    // A free tally counts as time 0, so the first update with a positive time turns it into a
    // server record. An equal time is refused too.
    if ((this._lastUpdateTime ?? 0) >= time || this._propID !== info.PropID) return false;
    this._count = info.Count;
    this._lastUpdateTime = time;
    // A zero leaves the former expiry time in place.
    if (info.Expiretime) this._expiretime = info.Expiretime;
    return true;
  }

  override getPropName(): string {
    return PropUtils.getPropName(this._propID);
  }
  override getPropIconScale(): number {
    return isHeroClip(this._propType) ? 0.85 : 1;
  }
  override getPropShowCondition(): number | null {
    return PropConfigManager.Instance.getPropShowConditionConfigWithId(this._propID)?.Value ?? null;
  }

  protected takeInfo(info: pb.PropInfo, count: number): void {
    this._PID = info.PropID;
    this._expiretime = info.Expiretime;
    this.setCounts(count, info.DeltaCount);
  }
  private setCounts(count: number, delta: number): void {
    this._categroy = pb.PROP_CATEGORY.PROP_CATEGORY_CONSUME;
    // With a cap of 999, a count of 1200 becomes 999, while the delta is kept whole.
    this._count = Math.min(count, this._maxCount);
    this._deltaCount = delta;
  }
}

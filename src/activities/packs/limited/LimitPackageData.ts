import { BaseActivityData } from '#activities/core/BaseActivityData';
import { GameTime } from '#framework/clock/GameTime';
import { UserTagModule } from '#player/UserTagModule';
import type { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

/** A limited pack that is currently offered. If the tables don't contain it, it is shown but can't be bought. */
export class LimitPackageItemData {
  readonly groupID: number;
  readonly endTime: number;
  buyTimes: number;
  readonly buyLimitTimes: number;
  /** The pack's worth in percent of its price, such as 600. */
  readonly discount: number;
  readonly resId: number;
  readonly loots: readonly pb.Loot[];
  private readonly shopData: ShopPayData | null;

  constructor(info: pb.LimitPackageTriggerInfo, activityId: number) {
    const rows = UserTagModule.Instance.getConfigAry('LimitPackage', info.UserTag);
    const row = rows.find(({ GroupID, ActivityID }) => GroupID === info.GroupID && ActivityID === activityId);
    this.groupID = info.GroupID;
    this.endTime = info.EndTime;
    this.buyTimes = info.BuyTimes;
    this.buyLimitTimes = row?.AvailableNum ?? 1;
    this.discount = row?.Discount ?? 0;
    this.resId = row?.ResID ?? 0;
    this.loots = row?.Loots ?? [];
    this.shopData = row ? ShopPayData.of(row.PurchaseID) : null;
  }

  get isBuyAble(): boolean {
    return this.buyTimes < this.buyLimitTimes;
  }
  get LeftTime(): number {
    return this.endTime - GameTime.getGameTime();
  }
  getShopData(): ShopPayData | null {
    return this.shopData;
  }
}

export class LimitPackageData extends BaseActivityData {
  /** The packs that can still be bought, sorted by their end times. */
  packageList: LimitPackageItemData[] = [];
  /** The group id of the first new pack in the last reply. 0 if there was none, or if the list was empty before. */
  groupId = 0;
  /** Position in `packageList` of the pack with `groupId`. */
  index = 0;
  private formerGroups: ReadonlySet<number> = new Set();

  parseData(info: pb.LimitPackInfo | null | undefined): void {
    this.formerGroups = new Set(this.packageList.map(pack => pack.groupID));
    this.packageList = (info?.TriggerInfos ?? [])
      .map(trigger => new LimitPackageItemData(trigger, this.activityID))
      .filter(pack => pack.isBuyAble)
      .sort((a, b) => a.endTime - b.endTime);
    this.checkShowAble();
    this.groupId = this.getNewGroupId();
    this.index = this.getIndex(this.groupId);
  }
  getNewGroupId(): number {
    if (!this.formerGroups.size) return 0;
    return this.packageList.find(pack => !this.formerGroups.has(pack.groupID))?.groupID ?? 0;
  }
  /** Updates and returns `isShowAble`: whether a pack can still be bought. */
  checkShowAble(): boolean {
    return (this.isShowAble = this.packageList.some(pack => pack.isBuyAble));
  }
  /** The index of a group's pack; 0 if the list doesn't contain it. */
  getIndex(groupId: number): number {
    return Math.max(
      0,
      this.packageList.findIndex(pack => pack.groupID === groupId),
    );
  }
  removeLastOf(groupId: number): void {
    const index = this.packageList.findLastIndex(pack => pack.groupID === groupId);
    if (index >= 0) this.packageList.splice(index, 1);
  }
}

import { BaseActivityData } from '#activities/core/BaseActivityData';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';
import { RedDotEnum } from '#ui/lists/RedDotEnum';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
const { STARTER_PACK_TYPE_INIT, STARTER_PACK_TYPE_NORMAL, STARTER_PACK_TYPE_GREAT, STARTER_PACK_TYPE_LUXURIOUS } = pb.STARTER_PACK_TYPE;

/** The badges by tier, in the order of the tabs. */
export const tierDots: ReadonlyMap<pb.STARTER_PACK_TYPE, number> = new Map([
  [STARTER_PACK_TYPE_NORMAL, RedDotEnum.RED_DOT_TYPE_FIRST_PAY_NORMAL],
  [STARTER_PACK_TYPE_GREAT, RedDotEnum.RED_DOT_TYPE_FIRST_PAY_GREAT],
  [STARTER_PACK_TYPE_LUXURIOUS, RedDotEnum.RED_DOT_TYPE_FIRST_PAY_LUXURIOUS],
]);

export interface FirstPayItemData {
  readonly Day: number;
  Status: pb.AVAILABLE_TYPE;
  readonly RewardList: readonly pb.Loot[];
}

/** A tier of the first-payment activity. Later replies update the same object. */
export class FirstPaySingleItemData {
  type: pb.STARTER_PACK_TYPE = STARTER_PACK_TYPE_INIT;
  purchaseID = 0;
  /** For the tier that is sold: true if the player has bought it. */
  isPay = false;
  /** The total payment that unlocks this tier, in cents. */
  rechargeCount = 0;
  itemDatas: FirstPayItemData[] = [];
  private shopData: ShopPayData | null = null;

  init(record: pb.StarterPackInfo): void {
    this.type = record.StarterPackType;
    this.purchaseID = record.PurchaseID;
    this.isPay = record.IsPay;
    this.rechargeCount = record.RechargeCount;
    this.itemDatas = record.StarterPackItemInfos.map(({ Day, Available, Loot }) => ({ Day, Status: Available, RewardList: Loot }));
  }

  get isNormal(): boolean {
    return this.type === STARTER_PACK_TYPE_NORMAL;
  }
  /** True if a day's reward can be claimed. */
  get IsReward(): boolean {
    return this.itemDatas.some(day => day.Status === AVAILABLE_TYPE_ABLE);
  }
  get isComplete(): boolean {
    return this.itemDatas.length > 0 && this.itemDatas.every(day => day.Status === AVAILABLE_TYPE_COMPLETE);
  }
  /** The total payment that unlocks this tier, in yuan. */
  getRechargeRealValue(): number {
    return this.rechargeCount / 100;
  }
  getRedDotType(): number | undefined {
    return tierDots.get(this.type);
  }
  getBgPath(): string {
    return `Activity/FirstPay/Textures/${this.type}/bg`;
  }
  getTittlePath(n: number): string {
    return `Activity/FirstPay/Textures/${this.type}/tittle${n}`;
  }
  getShopData(): ShopPayData | null {
    return (this.shopData ??= ShopPayData.of(this.purchaseID));
  }

  /** Marks all claimable days as claimed. */
  updateRewardStatus(): void {
    this.turn(AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE);
  }
  /** Unlocks the rewards if the player has paid enough. */
  checkRewardStatus(centsPaid: number): void {
    if (centsPaid && centsPaid >= this.rechargeCount) this.turn(AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE);
  }
  private turn(from: pb.AVAILABLE_TYPE, to: pb.AVAILABLE_TYPE): void {
    for (const day of this.itemDatas) if (day.Status === from) day.Status = to;
  }
}

export class FirstPayActivityData extends BaseActivityData {
  /** The player's total payment as of the last reply, in cents. */
  rechargeCount = 0;
  private dataMap: Map<pb.STARTER_PACK_TYPE, FirstPaySingleItemData> | null = null;

  /** Takes the server's reply. The first reply determines which tiers exist; later ones only update them. */
  initData({ RechargeCount, StarterPackInfo, StarterPackInfos }: pb.GetStarterPackInfoRsp): void {
    this.rechargeCount = RechargeCount;
    if (StarterPackInfo) StarterPackInfo.StarterPackType = STARTER_PACK_TYPE_NORMAL;
    const records = StarterPackInfo ? [StarterPackInfo, ...StarterPackInfos] : StarterPackInfos;
    this.dataMap ??= new Map(records.map(record => [record.StarterPackType, new FirstPaySingleItemData()]));
    for (const record of records) this.dataMap.get(record.StarterPackType)?.init(record);
  }

  get tiers(): FirstPaySingleItemData[] {
    return [...(this.dataMap?.values() ?? [])];
  }
  /** The player's total payment as of the last reply, in yuan. */
  getRechargeRealCount(): number {
    return this.rechargeCount / 100;
  }
  getFirstPaySingleItemData(type: pb.STARTER_PACK_TYPE): FirstPaySingleItemData | undefined {
    return this.dataMap?.get(type);
  }
  updateRewardStatus(type: pb.STARTER_PACK_TYPE): void {
    this.dataMap?.get(type)?.updateRewardStatus();
  }
  getTotalIsComplete(): boolean {
    return !!this.dataMap && this.tiers.every(tier => tier.isComplete);
  }
  getFirstShowType(): pb.STARTER_PACK_TYPE {
    const { tiers } = this;
    return (tiers.find(tier => tier.IsReward) ?? tiers.find(tier => !tier.isComplete))?.type ?? STARTER_PACK_TYPE_INIT;
  }
}

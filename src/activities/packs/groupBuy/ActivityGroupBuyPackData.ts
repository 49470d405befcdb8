import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

type PackRow = ConfigRow<'GroupPack'>;
export type StageRow = ConfigRow<'GroupPackStage'>;

/** A pack for sale. The purchases of all players together unlock its stages. */
export class ActivityGroupBuyPackItem {
  readonly packID: number;
  readonly PurchaseID: number;
  /** How often a player may buy the pack. */
  readonly totalCount: number;
  readonly bonusList: readonly pb.Loot[];
  /** The player's own purchases. */
  payCount = 0;
  /** The purchases of all players. */
  buyPeopleCount = 0;
  /** The number of the highest claimed stage. */
  hasClaimIndex = 0;
  private readonly stages: readonly StageRow[];

  constructor(row: PackRow, stages: readonly StageRow[]) {
    this.packID = row.Index;
    this.PurchaseID = row.PurchaseID;
    this.totalCount = row.AvailableNum;
    this.bonusList = row.Loots;
    this.stages = stages;
  }

  get leftCount(): number {
    return this.totalCount - this.payCount;
  }
  /** The progress of the bar, from 0 to 1. All stages have equally long sections, whatever their thresholds. */
  get progress(): number {
    const { stages, buyPeopleCount: count } = this;
    const next = stages.findIndex(stage => count < stage.NeedBuyCount);
    if (next < 0) return stages.length ? 1 : 0;
    const from = stages[next - 1]?.NeedBuyCount ?? 0;
    return (next + (count - from) / (stages[next].NeedBuyCount - from)) / stages.length;
  }
  getShopData(): ShopPayData | null {
    return ShopPayData.of(this.PurchaseID);
  }
  getStageInfo(): readonly StageRow[] {
    return this.stages;
  }
  /** The state of a stage, which counts from 1. */
  getStageItemState(stage: number): pb.AVAILABLE_TYPE {
    if (this.payCount === 0 || this.buyPeopleCount < this.stages[stage - 1].NeedBuyCount) return AVAILABLE_TYPE_UNABLE;
    return this.hasClaimIndex < stage ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_COMPLETE;
  }
  checkHasBonus(): boolean {
    return this.stages.some((_, i) => this.getStageItemState(i + 1) === AVAILABLE_TYPE_ABLE);
  }
  /** 1 if the player can neither buy nor claim anything more, otherwise 0. Such packs are listed last. */
  checkAllClaimFinish(): 0 | 1 {
    return this.leftCount <= 0 && this.stages.every((_, i) => this.getStageItemState(i + 1) === AVAILABLE_TYPE_COMPLETE) ? 1 : 0;
  }
}

export class ActivityGroupBuyPackData extends BaseActivityData {
  packItemList: readonly ActivityGroupBuyPackItem[] = [];
  freeRecord: PackRow | undefined;
  /** Also true before the first reply, and if there is no free reward. */
  freeHasClaim = true;
  /** The names of the servers whose players buy together. */
  serverListInfo: readonly string[] = [];

  get freeBonus(): pb.Loot | undefined {
    return this.freeRecord?.Loots[0];
  }

  initData(): void {
    const isOwn = ({ ActivityID }: PackRow | StageRow): boolean => ActivityID === this.activityID;
    const isFree = ({ PackPayType }: PackRow): boolean => PackPayType === pb.PACK_PAY_TYPE.PACK_PAY_TYPE_FREE;
    const rows = ConfigModule.getConfigAry('GroupPack')?.filter(isOwn) ?? [];
    const stages = ConfigModule.getConfigAry('GroupPackStage')?.filter(isOwn) ?? [];
    const stagesOf = (row: PackRow): StageRow[] => stages.filter(({ Index }) => Index === row.Index);
    this.freeRecord = rows.findLast(isFree);
    this.packItemList = rows.filter(row => !isFree(row)).map(row => new ActivityGroupBuyPackItem(row, stagesOf(row)));
  }
  updateData({ MultiGroupPackInfo, Names }: pb.GetMultiGroupPackInfoRsp): void {
    this.freeHasClaim = !this.freeRecord;
    if (!this.serverListInfo.length) this.serverListInfo = Names;
    for (const { index, BuyCount, CurGear, PaymentTimes } of MultiGroupPackInfo?.ItemInfos ?? []) {
      const pack = this.packItemList.find(({ packID }) => packID === index);
      if (pack) {
        pack.buyPeopleCount = BuyCount;
        pack.hasClaimIndex = CurGear;
        pack.payCount = PaymentTimes;
      } else if (PaymentTimes === 1) this.freeHasClaim = true;
    }
  }
  hasBonus(): boolean {
    return !this.freeHasClaim || this.packItemList.some(pack => pack.checkHasBonus());
  }
}

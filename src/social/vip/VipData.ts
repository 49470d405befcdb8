/*
 * Stores the player's VIP level, points and bought gifts, and one record per configured level. The
 * login supplies a first level; each detailed reply then replaces level, points and bought levels
 * through `initData`. `claimedLevels` is the source for what is bought, and `updateLevels` copies
 * it into the records after every change, so the records' flags shouldn't be set elsewhere.
 */
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import type { pb } from '#protocol/pb';

export type VipRow = ConfigRow<'VIPActivityLevel'>;

export const vipRows = (): readonly VipRow[] => ConfigModule.getConfigAry('VIPActivityLevel') ?? [];

/** A VIP level's gift. */
export class VipItemData {
  private readonly row: VipRow;
  /**
   * Empty until `init` has finished.
   */
  private propDatas: readonly BasePropData[] = [];
  private isClaim = false;

  constructor(row: VipRow) {
    this.row = row;
  }
  async init(): Promise<this> {
    this.propDatas = await RewardManager.Instance.getPropDatasByLootsWithSendMsg(this.row.VIPPrivilegeLoots);
    // Returning the record lets `initData` collect the finished records directly from
    // `Promise.all`.
    return this;
  }

  getLevel(): number {
    return this.row.VIPLevel;
  }
  /** The VIP points that the level requires. */
  getExp(): number {
    return this.row.VIPExp;
  }
  getBuyCost(): pb.Cost | undefined {
    // Only the first cost counts; undefined if there is none.
    return this.row.Costs.at(0);
  }
  getPropDatas(): readonly BasePropData[] {
    return this.propDatas;
  }
  /** True if the player has bought the gift. */
  getIsClaim(): boolean {
    return this.isClaim;
  }
  setIsClaim(isClaim: boolean): void {
    this.isClaim = isClaim;
  }
}

export class VipData extends BaseActivityData {
  private vipLevel = 0;
  private vipExp = 0;
  private claimedLevels: readonly number[] = [];
  private vipItemDatas: readonly VipItemData[] = [];
  /** The gifts' records. The first reply creates them, and all later ones reuse them. */
  private building: Promise<VipItemData[]> | undefined;

  initLevelWithGameInfo({ RichUserInfo }: pb.UserGameInfo): void {
    // A missing level or 0 leaves the stored level as it is.
    this.vipLevel = RichUserInfo?.BriefUserInfo?.VIPLevel || this.vipLevel;
  }
  async initData({ VIPExp, VIPLevel, ClaimedVIPLevels }: pb.VIPInfo): Promise<void> {
    this.vipExp = VIPExp;
    this.vipLevel = VIPLevel;
    this.claimedLevels = ClaimedVIPLevels;
    // Stores the promise rather than its result, so a second reply that arrives during the build
    // waits for the same records. They keep the order of the rows.
    this.building ??= Promise.all(vipRows().map(row => new VipItemData(row).init()));
    this.vipItemDatas = await this.building;
    // Runs after the wait and reads `claimedLevels` afresh, so the newest list applies.
    this.updateLevels();
  }
  /** Marks a level's gift as bought. */
  updateBuyedLevel(level: number): void {
    // Makes a new array, because the old one came with the reply and is also handed out by
    // `getBuyedLevels`.
    if (!this.getIsBuyedLevel(level)) this.claimedLevels = [...this.claimedLevels, level];
    this.updateLevels();
  }
  private updateLevels(): void {
    for (const item of this.vipItemDatas) item.setIsClaim(this.getIsBuyedLevel(item.getLevel()));
  }

  getVipLevel(): number {
    return this.vipLevel;
  }
  getVipExp(): number {
    return this.vipExp;
  }
  getMinVipLevel(): number {
    return Math.min(...vipRows().map(row => row.VIPLevel));
  }
  getMaxVipLevel(): number {
    // The 0 is the result for an empty table, where `Math.max` would otherwise give -Infinity.
    return Math.max(0, ...vipRows().map(row => row.VIPLevel));
  }
  /** The highest level whose privileges the player can view. */
  getShowMaxVipLevel(): number {
    // Level 7 can view up to 10 and level 8 up to 11. If the table ends at 12, level 10 gets
    // min(13, 12) = 12.
    return Math.min(this.vipLevel < 8 ? 10 : this.vipLevel + 3, this.getMaxVipLevel());
  }
  /** The VIP points for one yuan; overseas, for one dollar. */
  getVipConstPayPerExp(): number {
    return ConfigModule.getConfigObj('VIPActivityConst')?.PayPerExp ?? 0;
  }

  getVipItemDatas(): readonly VipItemData[] {
    return this.vipItemDatas;
  }
  getVipItemDataByLevel(level: number): VipItemData | undefined {
    return this.vipItemDatas.find(item => item.getLevel() === level);
  }
  getBuyedLevels(): readonly number[] {
    return this.claimedLevels;
  }
  getIsBuyedLevel(level: number): boolean {
    return level > 0 && this.claimedLevels.includes(level);
  }
}

import { Offer } from '#activities/common/Offer';
import { Handle } from '#framework/async/Handle';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';

/** Called with the pack when the choice in one of its slots has changed. */
export const SelectGridItemChangeHandle = new Handle();
/** Called with the slot that is being edited from now on. */
export const CurSelectGridIndexHandle = new Handle();

/** A pack of fixed rewards, its `propDatas`, and of slots that the player fills. */
export class CustomSelectPackageItemData extends Offer {
  /** The candidates of each slot. */
  waitForSelectPropDatas: readonly (readonly BasePropData[])[] = [];
  /** The chosen candidate of each slot. */
  private readonly choices = new Map<number, number>();
  private editedSlot = 0;

  initData({ PaymentTimes, FixedLoots, CustomRewardInfos }: pb.CustomGiftPackItem): void {
    const loots = LootManager.Instance;
    this.setPaymentTimes(PaymentTimes);
    this.propDatas = loots.createPropDatas(FixedLoots) ?? [];
    this.waitForSelectPropDatas = CustomRewardInfos.map(slot => loots.createPropDatas(slot.CustomLootList) ?? []);
    this.choices.clear();
    for (const { GridIndex, RewardInfoIndex } of CustomRewardInfos) if (RewardInfoIndex >= 0) this.choices.set(GridIndex, RewardInfoIndex);
  }

  /** The pack's place, counted from 0. The table counts from 1. */
  getIndex(): number {
    return this.row.Index - 1;
  }
  get slots(): number[] {
    return [...this.waitForSelectPropDatas.keys()];
  }
  get firstOpenSlot(): number | undefined {
    return this.slots.find(slot => !this.choices.has(slot));
  }
  get chooseInfos() {
    return [...this.choices].sort(([a], [b]) => a - b).map(([GridIndex, RewardIndex]) => ({ GridIndex, RewardIndex }));
  }
  getIsSelectFinish(): boolean {
    return this.firstOpenSlot === undefined;
  }
  getGridBonus(slot: number): BasePropData | undefined {
    return this.waitForSelectPropDatas[slot]?.[this.choices.get(slot) ?? -1];
  }
  isSelectedItem(slot: number, candidate: number): boolean {
    return this.choices.get(slot) === candidate;
  }
  setSelectDicInfo(slot: number, candidate: number): void {
    if (this.isSelectedItem(slot, candidate)) return;
    this.choices.set(slot, candidate);
    SelectGridItemChangeHandle.excute(this);
  }

  get curSelectGridIndex(): number {
    return this.editedSlot;
  }
  set curSelectGridIndex(slot: number) {
    if (slot === this.editedSlot) return;
    this.editedSlot = slot;
    CurSelectGridIndexHandle.excute(slot);
  }
}

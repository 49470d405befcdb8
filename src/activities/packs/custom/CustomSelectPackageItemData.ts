import { Offer } from '#activities/common/Offer';
import { Handle } from '#framework/async/Handle';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';

/** Called after the player has chosen another reward for a slot, with the pack. */
export const SelectGridItemChangeHandle = new Handle();
/** Called when the player starts to edit another slot, with the slot's index. */
export const CurSelectGridIndexHandle = new Handle();

/** A pack with fixed rewards in `propDatas`, and with slots whose rewards the player chooses. */
export class CustomSelectPackageItemData extends Offer {
  /** The possible rewards, by slot. */
  waitForSelectPropDatas: readonly (readonly BasePropData[])[] = [];
  /** The index of the chosen reward, by slot. */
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

  /** The pack's index, from 0. The table counts from 1. */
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

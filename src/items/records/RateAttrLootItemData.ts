import type { pb } from '#protocol/pb';

/** An entry of an upgradable chest's pool, with the same entry at the next level. */
export class RateAttrLootItemData<Entry = pb.Loot> {
  private currentRateAttrLoot: Entry | null = null;
  private nextRateAttrLoot: Entry | null = null;
  private isMaxPoolLevel = false;

  init(current: Entry, next: Entry | null | undefined, isMaxPoolLevel: boolean): void {
    this.currentRateAttrLoot = current;
    this.nextRateAttrLoot = next ?? null;
    this.isMaxPoolLevel = isMaxPoolLevel;
  }
  getCurrentRateAttrLoot(): Entry | null {
    return this.currentRateAttrLoot;
  }
  getNextRateAttrLoot(): Entry | null {
    return this.nextRateAttrLoot;
  }
  getIsMaxPoolLevel(): boolean {
    return this.isMaxPoolLevel;
  }
}

import { BaseData } from '#framework/base/BaseData';
import { RateAttrLootItemData } from '#items/records/RateAttrLootItemData';
import { pb } from '#protocol/pb';

type Chances = readonly pb.RateAttrLoot[];
export type ChancePair = RateAttrLootItemData<pb.RateAttrLoot>;

/** The guild's chest, as last sent by the server. Chances are in hundredths of a percent. */
export class BaseUpgradeChestData extends BaseData {
  private info = new pb.UpgradeChestInfo();

  init(info: pb.UpgradeChestInfo): this {
    this.info = info;
    return this;
  }

  getChestID(): number {
    return this.info.ChestID;
  }
  getChestStage(): number {
    return this.info.ChestLevel;
  }
  getMaxChestStage(): number {
    return this.info.MaxChestLevel;
  }
  getQuality(): pb.PROP_QUALITY {
    return this.info.Quality;
  }
  getIsActived(): boolean {
    return this.info.IsActive;
  }
  /** The price of activating the chest. */
  getActiveCosts(): readonly pb.Cost[] {
    return this.info.ActiveCost;
  }
  getActiveCost(): pb.Cost | undefined {
    return this.info.ActiveCost.at(0);
  }
  /** The chances at the chest's present stage. */
  getChestRateAttrLoots(): Chances {
    return this.info.ChestRateAttrLoots;
  }
  getNextLevelChestRateAttrLoots(): Chances {
    return this.info.NextLevelChestRateAttrLoots;
  }

  // --- upgrades

  /** Rises with each failed upgrade. At its maximum, the next upgrade succeeds. */
  getLuckValue(): number {
    return this.info.LuckValue;
  }
  getMaxLuckValue(): number {
    return this.info.MaxLuckValue;
  }
  getSuccessRate(): number {
    return this.info.SuccessRate;
  }
  getUpgradeCosts(): readonly pb.Cost[] {
    return this.info.UpgradeCost;
  }
  getUpgradeCost(): pb.Cost | undefined {
    return this.info.UpgradeCost.at(0);
  }
  /** Number of free upgrades already tried. */
  getFreeUpgradeTimes(): number {
    return this.info.FreeUpgradeTimes;
  }
  getMaxFreeUpgradeTimes(): number {
    return this.info.MaxFreeUpgradeTimes;
  }
  /** Number of free upgrades that the player can still try. */
  getLeaveFreeUpgradeTimes(): number {
    return Math.max(0, this.info.MaxFreeUpgradeTimes - this.info.FreeUpgradeTimes);
  }
  /** Number of paid upgrades already tried. */
  getPayUpgradeTimes(): number {
    return this.info.PayUpgradeTimes;
  }
  getMaxPayUpgradeTimes(): number {
    return this.info.MaxPayUpgradeTimes;
  }
  /** Number of paid upgrades that the player can still try. */
  getLeavePayUpgradeTimes(): number {
    return Math.max(0, this.info.MaxPayUpgradeTimes - this.info.PayUpgradeTimes);
  }

  // --- the pool from which the chest's contents are drawn

  getPoolLevel(): number {
    return this.info.PoolLevel;
  }
  getPoolNextLevel(): number {
    return Math.min(this.info.PoolLevel + 1, this.info.MaxPoolLevel);
  }
  getMaxPoolLevel(): number {
    return this.info.MaxPoolLevel;
  }
  getIsMaxPoolLevel(): boolean {
    return this.info.MaxPoolLevel > 0 && this.info.PoolLevel >= this.info.MaxPoolLevel;
  }
  getPoolExp(): number {
    return this.info.PoolExp;
  }
  getPoolMaxExp(): number {
    return this.info.PoolMaxExp;
  }
  /** The chances at the pool's present level. */
  getPoolRateAttrLoots(): Chances {
    return this.info.PoolRateAttrLoots;
  }
  getNextLevelPoolRateAttrLoots(): Chances {
    return this.info.NextLevelPoolRateAttrLoots;
  }

  /** Pairs of chances: at the pool's present level, and at the next one. */
  getPoolRateAttrItemDatas(): ChancePair[] {
    return this.getPoolRateAttrLoots().map((chance, i) => {
      const pair: ChancePair = new RateAttrLootItemData();
      pair.init(chance, this.getNextLevelPoolRateAttrLoots().at(i), this.getIsMaxPoolLevel());
      return pair;
    });
  }
}

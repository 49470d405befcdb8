/*
 * Works out from the config tables which items, and how many of them, each floor of the dragon
 * boat lottery holds. The preview table decides which floors and items appear and in what order,
 * while the amounts come from adding up the floor's box and key rewards. The result is built once
 * and then shared by all callers.
 */
import { ConfigModule } from '#framework/config/ConfigModule';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';

export interface FloorPreview {
  readonly floor: number;
  readonly bonusList: readonly BasePropData[];
}

/**
 * Empty means not built yet, so an empty result is tried again at the next call.
 */
let previews: FloorPreview[] = [];

const floorRows = () => ConfigModule.getConfigAry('DragonBoatLotteryFloor') ?? [];

/** Adds up the contents of a floor's boxes, by item id. Creates new records, since shared ones must not be changed. */
function rewardTotalsOn(floor: number): Map<number, BasePropData> {
  const boxes = ConfigModule.getConfigAry('DragonBoatLotteryBoxReward') ?? [];
  const loots: pb.Loot[] = [
    ...boxes.flatMap(row => (row.Floor === floor ? row.Rewards : [])),
    ...floorRows().flatMap(row => (row.Floor === floor ? row.KeyRewards : [])),
  ];
  const sums = new Map<number, BasePropData>();
  for (const loot of loots.filter(({ PropID }) => PropID > 0)) {
    // A new record already contains its first loot, so only later ones are merged: loots of 5 and
    // 3 of one item give a single record of 8.
    const known = sums.get(loot.PropID);
    const made = known ? null : LootManager.Instance.createPropData(loot);
    known?.mergeWithLoot(loot);
    if (made) sums.set(loot.PropID, made);
  }
  return sums;
}

export const DragonBoatFestivalHelpTool = {
  get MaxFloor(): number {
    // The 0 keeps an empty table from yielding -Infinity.
    return Math.max(0, ...floorRows().map(row => row.Floor));
  },

  /** Each floor's rewards, beginning with the lowest floor. */
  GetAllFloorPreviewRewards(): readonly FloorPreview[] {
    if (previews.length) return previews;
    previews = (ConfigModule.getConfigAry('DragonBoatLotteryPreview') ?? []).map(({ Floor, Rewards }) => {
      const sums = rewardTotalsOn(Floor);
      // Repeated ids are shown once, at their first place, and ids without a total are left out.
      return { floor: Floor, bonusList: [...new Set(Rewards.map(loot => loot.PropID))].flatMap(id => sums.get(id) ?? []) };
    });
    return previews.sort((a, b) => a.floor - b.floor);
  },
};

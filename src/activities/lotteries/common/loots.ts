import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';

/** The record of a list's first entry; the tables put single prices and prizes into lists. The record is shared, so don't change it. */
export const firstOf = (loots: readonly pb.Loot[] | undefined): BasePropData | null =>
  LootManager.Instance.createPropData(loots?.[0], true);

export const recordsOf = (loots: readonly pb.Loot[]): BasePropData[] =>
  loots.flatMap(loot => LootManager.Instance.createPropData(loot, true) ?? []);

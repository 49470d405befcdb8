import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';

/** Prices and prizes come as lists, of which the first entry counts. The record is shared: only show it. */
export const firstOf = (loots: readonly pb.Loot[] | undefined): BasePropData | null =>
  LootManager.Instance.createPropData(loots?.[0], true);

export const recordsOf = (loots: readonly pb.Loot[]): BasePropData[] =>
  loots.flatMap(loot => LootManager.Instance.createPropData(loot, true) ?? []);

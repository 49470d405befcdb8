import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { PropConfigManager } from '#items/records/PropConfigManager';
import { PropUtils } from '#items/records/PropUtils';
import type { pb } from '#protocol/pb';

export interface SuitState {
  readonly tiers: readonly pb.EquipmentSetBonusInfo[];
  readonly reached: readonly pb.EquipmentSetBonusInfo[];
  /** The set's name with its number of pieces, such as "月华套装(3/6)". */
  readonly title: string;
}

/** The state of a set; undefined if the set has no tiers. Counts only pieces that the goddess wears, and none if `isWorn` is false. */
export function suitState(setID: number, isWorn: boolean): SuitState | undefined {
  const tiers = PropConfigManager.Instance.getEquipSuitConfig(setID)?.EquipmentSetBonusInfos;
  if (!tiers?.length) return undefined;
  const count = isWorn ? (GoddessModule.Instance.EquipData.getEquipSuitActiveCount(setID) ?? 0) : 0;
  return {
    tiers,
    reached: tiers.filter(tier => isWorn && count >= tier.CompleteCount),
    title: `${PropUtils.getEquipSuitName(setID)}(${count}/${largestOf(tiers)})`,
  };
}
export const largestOf = (tiers: SuitState['tiers']): number => Math.max(0, ...tiers.map(tier => tier.CompleteCount));

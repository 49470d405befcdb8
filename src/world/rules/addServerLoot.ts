/*
 * Turns the server's loot entries into prop records and adds them to the unit's dynamic loot; a
 * unit without an `Attribute` gets nothing.
 */
import { Utils } from '#framework/util/Utils';
import { RewardManager } from '#items/rewards/RewardManager';
import type { MaterialUnit, MonsterUnit } from '#map/contracts';
import type { pb } from '#protocol/pb';

/** The prop id that means "no drop". */
const NO_DROP_ID = -1;

/** Adds the loot that the server has determined for this kill. */
export function addServerLoot({ Attribute }: MonsterUnit | MaterialUnit, entries: readonly pb.DropLoot[] = []): void {
  const rewards = RewardManager.Instance;
  for (const { Loot, PreviewReward } of Attribute ? entries : []) {
    if (!Loot || Loot.PropID === NO_DROP_ID) continue;
    const isEquipment = Utils.isEquipment(Loot.PropType);
    const isPiece = isEquipment || Utils.isRune(Loot.PropType);
    const prop = isPiece ? PreviewReward && rewards.getPropDataListWithReward(PreviewReward)[0] : rewards.getPropDataByLoot(Loot);
    // Equipment with a `Value` of 3 adds the same record three times, other loot adds it once, and
    // an entry without a prop adds nothing.
    for (let times = isEquipment ? Loot.Value : 1; prop && times > 0; times--) Attribute.addDynamicLootPropData(prop);
  }
}

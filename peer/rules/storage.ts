import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { row } from '../tables';
import { Inventory } from './Inventory';
import { teamLevelOf } from './itemUse';

/** The columns of the table `TeamLevel` that limit a resource. */
const caps = new Map<number | undefined, 'MaxMeat' | 'MaxWood' | 'MaxMine'>([
  [pb.PROP_ID.PROP_ID_MEAT, 'MaxMeat'],
  [pb.PROP_ID.PROP_ID_WOOD, 'MaxWood'],
  [pb.PROP_ID.PROP_ID_MINE, 'MaxMine'],
]);

/**
 * Removes resources that exceed the team's storage, and records them as overflow. Use this only for gathered resources: prizes and
 * purchases may exceed the storage.
 */
export function limitToStorage(player: Player, given: Plain<pb.Reward>): Plain<pb.Reward> {
  const PropInfos = given.PropInfos?.map(info => {
    const { PropID = 0, Count = 0, DeltaCount = 0 } = info;
    const cap = caps.get(PropID);
    const Overflow = cap ? Math.min(DeltaCount, Count - row('TeamLevel', { Level: teamLevelOf(player) })[cap]) : 0;
    if (Overflow <= 0) return info;
    player.part(Inventory).add(PropID, -Overflow);
    return { PropID, Count: Count - Overflow, DeltaCount: DeltaCount - Overflow, Overflow };
  });
  return { ...given, PropInfos };
}

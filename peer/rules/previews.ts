import type { Plain } from '#protocol/message';
import type { pb } from '#protocol/pb';
import type { Player } from '../Player';

/** Returns a preview of loot: equipment with attributes, other items as counts. */
export function previewAt(player: Player, PosIndex: number, loots: readonly Plain<pb.Loot>[]): Plain<pb.PreviewReward> {
  const { previewers } = player.server.peer.handlers;
  const Rewards = loots.map(loot => {
    const { PropID, PropType = 0, Value } = loot;
    return previewers.get(PropType)?.(loot, player) ?? { PropInfos: [{ PropID, Count: Value, DeltaCount: Value }] };
  });
  return { PosIndex, Rewards };
}

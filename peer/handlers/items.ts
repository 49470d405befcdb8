import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Peer } from '../Peer';

const { PROP_ID } = pb;

/** What a player owns of things that are counted. */
export class Inventory {
  private readonly counts = new Map<number, number>([
    [PROP_ID.PROP_ID_COIN, 128_600],
    [PROP_ID.PROP_ID_GEM, 1_280],
    [PROP_ID.PROP_ID_EXP, 5_200],
    [PROP_ID.PROP_ID_MEAT, 6_400],
    [PROP_ID.PROP_ID_WOOD, 9_300],
    [PROP_ID.PROP_ID_MINE, 2_150],
  ]);
  private lastUpdate = 0;

  list(): Plain<pb.PropInfo>[] {
    return [...this.counts].map(([PropID, Count]) => ({ PropID, Count }));
  }
  /** The record of what was given. Clients only believe records newer than the last. */
  give(loots: readonly Plain<pb.Loot>[], peer: Peer): Plain<pb.Reward> {
    this.lastUpdate = Math.max(peer.now(), this.lastUpdate + 1);
    const PropInfos = loots.map(({ PropID = 0, Value = 0 }) => {
      const Count = (this.counts.get(PropID) ?? 0) + Value;
      this.counts.set(PropID, Count);
      return { PropID, Count, DeltaCount: Value };
    });
    return { PropInfos, UpdateTimeMS: this.lastUpdate };
  }
}

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.UserPropInfo = { PropInfos: player.part(Inventory).list() };
  });
  /** Nobody makes equipment or runes yet. */
  handlers.on(pb.GetLootRewardPreviewReq, () => ({}));
};

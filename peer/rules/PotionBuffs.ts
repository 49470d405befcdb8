import { type Potion, potions } from '#content/items/potions';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { refuse } from '../refuse';

/** The buffs of the potions that a player has used. */
export class PotionBuffs {
  list: pb.BuffInfo[] = [];
}

export const potionOf = (id: number): Potion =>
  potions.find(({ PropID }) => PropID === id) ?? refuse(pb.ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);

/** The buffs that have neither run out nor reached their limit. */
export function activeBuffs(player: Player): pb.BuffInfo[] {
  return player.part(PotionBuffs).list.filter(({ EndTime, UpLimit, UpCount }) => player.now < EndTime && (!UpLimit || UpCount < UpLimit));
}

/** Counts the additional experience from a potion towards its limit. Clients report kills' experience with the bonus included. */
export function countPotionShare(player: Player, { PropInfos }: Plain<pb.Reward>): void {
  const gained = PropInfos?.find(({ PropID }) => PropID === pb.PROP_ID.PROP_ID_EXP)?.DeltaCount;
  const buff = activeBuffs(player).findLast(({ SourceID }) => potionOf(SourceID).attribute === pb.ATTR_TYPE.ATTR_TYPE_EXP_PERCENT);
  if (!gained || !buff) return;
  const { rate } = potionOf(buff.SourceID);
  buff.UpCount += Math.floor((gained * rate) / (10_000 + rate));
}

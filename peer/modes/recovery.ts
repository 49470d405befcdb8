import type { Player } from '../Player';
import { Inventory } from '../rules/Inventory';

/** Tickets that come back with time: one every `seconds`, until the player has `most`. */
export interface Recovery {
  readonly propID: number;
  readonly most: number;
  readonly seconds: number;
}

/** Adds the tickets that have recovered since the last call, and returns the current state. Call this before spending a ticket, too. */
export function recover(player: Player, { propID, most, seconds }: Recovery) {
  const since = player.counter(`recovery of ${propID}`);
  const back = Math.max(0, Math.min(Math.floor((player.now - since.value) / seconds), most - player.count(propID)));
  player.part(Inventory).add(propID, back);
  const isFull = player.count(propID) >= most;
  since.value = isFull ? player.now : since.value + back * seconds;
  return {
    CouponInfo: { PropID: propID, Count: player.count(propID) },
    MaxCount: most,
    NextRecoverTime: isFull ? 0 : since.value + seconds,
    PerRecoverSecond: seconds,
  };
}

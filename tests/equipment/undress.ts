import { Armoury } from '#peer/equipment/Armoury';
import { Goddess } from '#peer/equipment/Goddess';
import type { Player } from '#peer/Player';

/** For `before`: a settled player whose heroes get nothing from equipment or the goddess. */
export function undress(player: Player): void {
  player.part(Armoury).pieces.clear();
  player.part(Goddess).step = 0;
}

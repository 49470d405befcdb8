import { Armoury } from '#peer/equipment/Armoury';
import { Goddess } from '#peer/equipment/Goddess';
import { Reliquary } from '#peer/exclusive/Reliquary';
import type { Player } from '#peer/Player';
import { Blessings } from '#peer/rules/Blessings';
import { RunePouch } from '#peer/runes/RunePouch';

/** Takes all equipment, runes and gifts of the goddess from a settled player. For the option `before` of `Game.enter`. */
export function undress(player: Player): void {
  player.part(Armoury).pieces.clear();
  player.part(RunePouch).runes.clear();
  player.part(Reliquary).relics.clear();
  player.part(Goddess).step = 0;
  player.part(Blessings).levels.clear();
  player.part(Blessings).borne = 0;
}

import { hash } from '#art/brush/chance';
import { item } from '#content/items/loots';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { droppedPieces } from '../equipment/drops';
import type { Player } from '../Player';
import { droppedRunes } from '../runes/drops';

const { PROP_ID } = pb;

/** Additional loot from a kill, with a chance of one in `oneIn`. */
export interface BonusLoot {
  readonly loot: Plain<pb.Loot>;
  readonly oneIn: number;
}

/** Additional loot from elites, bosses and wandering units. Features can add their own. */
export const bonusLoots: BonusLoot[] = [
  { loot: item(PROP_ID.PROP_ID_GEM, 10), oneIn: 2 },
  { loot: item(PROP_ID.PROP_ID_COIN, 200), oneIn: 3 },
];

/** Returns a pseudorandom number that is always the same for a player and an occasion. */
export const drawNumber = (player: Player, ...what: (number | string)[]): number => hash(`${what.join(' ')} ${player.roleID}`);

/** Equipment and runes that a kill drops. */
export const droppedGear = (player: Player, unitID: number, killIndex: number) =>
  [droppedPieces, droppedRunes].flatMap(drop => drop(player, unitID, killIndex));

export const bonusLootsOf = (player: Player, unitID: number, killIndex: number): Plain<pb.DropLoot>[] => [
  ...bonusLoots
    .filter(({ oneIn }, i) => drawNumber(player, i, killIndex, unitID, player.day) % oneIn === 0)
    .map(({ loot }) => ({ Loot: loot })),
  ...droppedGear(player, unitID, killIndex),
];

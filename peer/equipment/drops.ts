import { pick } from '#art/brush/chance';
import { pieceKinds, positions, tierFor } from '#content/equipment/gear';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { Team } from '../rules/Team';
import { rows } from '../tables';
import { luckOf } from './Armoury';
import { clampQuality, type Design, designOf, itemTypeAt, positionOf, previewOf, type Random } from './pieces';

const { PROP_TYPE, MONSTER_UNIT_TYPE } = pb;

/** Draws a quality, mostly white to purple. `bonus` raises it. */
const anyQuality = (random: Random, bonus = 0) => clampQuality(pick([2, 2, 2, 3, 3, 3, 3, 4, 4, 5], random) + bonus);

/**
 * Chooses a piece of the player's tier for loot. The loot names a kind by `PropID`, or only a position by its type, for a hero's piece.
 * Everything else is random.
 */
export function designFor(player: Player, { PropID, PropType = 0, PropQuality }: Plain<pb.Loot>, random: Random): Design {
  const quality = PropQuality ? clampQuality(PropQuality) : anyQuality(random);
  const tier = tierFor(player.part(Team).level);
  if (PropID && pieceKinds.some(kind => kind.PropID === PropID)) return { PropID, quality, tier };
  const named = positions.find(position => itemTypeAt(position) === PropType);
  return designOf({ position: named ?? pick(positions, random), isGoddess: !named && random() < 0.6, quality, tier }, random);
}

/** Equipment that a kill drops: a piece for every elite, and a better one for a boss. */
export function droppedPieces(
  player: Player,
  unitID: number,
  killIndex: number,
): { Loot: Plain<pb.Loot>; PreviewReward: Plain<pb.Reward> }[] {
  const rank = rows('MonsterAttribute').find(({ UnitID }) => UnitID === unitID)?.UnitType;
  const isBoss = rank === MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS;
  if (!isBoss && rank !== MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_ELITE) return [];
  const random = luckOf(player, 'drop', unitID, killIndex, player.day);
  const PropQuality = anyQuality(random, isBoss ? 2 : 0);
  const design = designFor(player, { PropType: PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT, PropQuality }, random);
  const Loot = { PropType: itemTypeAt(positionOf(design)), PropID: design.PropID, PropQuality, Value: 1 };
  // The client reads `Count` as the owner of owned pieces, but as a count for drops.
  return [{ Loot, PreviewReward: { EquipmentPropInfos: [{ ...previewOf(design), Count: 1 }] } }];
}

/*
 * Decides whether a kill drops a rune, and of which kind. No rune is rolled here: the loot names
 * the kind, and the preview shows a range for its main value.
 */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { luckOf } from '../equipment/Armoury';
import { openFeatures } from '../handlers/tasks';
import type { Player } from '../Player';
import { rows } from '../tables';
import { itemTypeOf, kindFor, runePreview } from './runes';

const { MONSTER_UNIT_TYPE: M, FEATURE_UNLOCK_TYPE } = pb;
const dropChances: Partial<Record<number, number>> = { [M.MONSTER_UNIT_TYPE_ELITE]: 0.5, [M.MONSTER_UNIT_TYPE_BOSS]: 1 };

/** Runes that a kill drops, once the feature is unlocked: one from every boss, and one from every second elite on average. */
export function droppedRunes(
  player: Player,
  unitID: number,
  killIndex: number,
): { Loot: Plain<pb.Loot>; PreviewReward: Plain<pb.Reward> }[] {
  const chance = dropChances[rows('MonsterAttribute').find(({ UnitID }) => UnitID === unitID)?.UnitType ?? 0];
  if (!chance || !openFeatures(player).has(FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GODDESS_RUNE)) return [];
  // The drop is drawn before the kind, so the order of draws affects the outcome. An elite drops
  // at 0.3 but not at 0.5.
  const random = luckOf(player, 'rune drop', unitID, killIndex, player.day);
  if (random() >= chance) return [];
  // Without a wish in the loot, kindFor draws the quality from its weighted list, where three of
  // six entries are 2.
  const kind = kindFor({}, random);
  const Loot = { PropType: itemTypeOf(kind.runeType), PropID: kind.PropID, PropQuality: kind.quality, Value: 1 };
  return [{ Loot, PreviewReward: { RunePropInfos: [runePreview(kind)] } }];
}

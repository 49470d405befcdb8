/*
 * Classifies props by their protocol type and derives ids and asset paths from prop, quality and
 * rune numbers. The functions keep no state and work on plain numbers, so callers can use them
 * without a prop object.
 */
import { pb } from '#protocol/pb';
import { ResourceConst } from '../lists/ResourceConst';

const T = pb.PROP_TYPE;

export function isEquipment(propType: number): boolean {
  // A range check with both ends included. It relies on the numeric order of the enum: a type
  // inserted between the two ends counts as worn equipment too.
  const isWorn = T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON <= propType && propType <= T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_ASSIGN;
  return isWorn || propType === T.PROP_TYPE_ATTRIBUTE_EQUIPMENT;
}
export function isRune(propType: number): boolean {
  return T.PROP_TYPE_ATTRIBUTE_RUNE <= propType && propType <= T.PROP_TYPE_ATTRIBUTE_RUNE_SPECIAL_DMG;
}
export function isTitle(propType: number): boolean {
  return propType === T.PROP_TYPE_ATTRIBUTE_TITLE;
}
export function isDaemon(propType: number): boolean {
  return propType === T.PROP_TYPE_ATTRIBUTE_DAEMON;
}
export function isMonsterCard(propType: number): boolean {
  return propType === T.PROP_TYPE_CONSUME_MONSTER_CARD;
}
export function isHeroClip(propType: number): boolean {
  return propType === T.PROP_TYPE_CONSUME_HERO_CLIP || propType === T.PROP_TYPE_LOOT_HERO_CLIP;
}
export function isGoddessClip(propType: number): boolean {
  return propType === T.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP;
}

/** Id of the unit that a prop represents: the prop's id without its first digit. */
export function getUnitID(propId: number): number {
  // For example, 12034 gives 2034 and 10023 gives 23, since leading zeros vanish. A one-digit id
  // leaves an empty text and gives NaN.
  return Number.parseInt(String(propId).slice(1), 10);
}

export function getQualityBgPath(quality: number): string {
  const { PROP_QUALITY_INIT, PROP_QUALITY_GRAY } = pb.PROP_QUALITY;
  // Qualities up to and including the initial one have no picture path of their own here and share
  // the grey one.
  return ResourceConst.QUALITY_TEXTURE_PATH + (quality > PROP_QUALITY_INIT ? quality : PROP_QUALITY_GRAY);
}

const RUNE_EFFECTS: { readonly [runeType: number]: string | undefined } = {
  [pb.RUNE_TYPE.RUNE_TYPE_BASE_ATTR]: 'Common/Prefabs/Effect/runeTriangleEffect',
  [pb.RUNE_TYPE.RUNE_TYPE_SPECIAL_ATTR]: 'Common/Prefabs/Effect/runeTrapeziumEffect',
  [pb.RUNE_TYPE.RUNE_TYPE_SPECIAL_DMG]: 'Common/Prefabs/Effect/effectSquareEffect',
};
export function getRuneAppearEffectPath(runeType: number): string | undefined {
  // Undefined for a rune type outside the table, so callers must handle a rune without an effect.
  return RUNE_EFFECTS[runeType];
}

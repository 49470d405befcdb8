/** The runes and their strengths, for tables and peer. */

import { coins, item } from '#content/items/loots';
import { pb } from '#protocol/pb';

const { ATTR_TYPE: A, RUNE_TYPE: R, PROP_ID } = pb;

/** The qualities of runes, from white to red. */
export const runeQualities: readonly pb.PROP_QUALITY[] = [2, 3, 4, 5, 6];
export const PAGE_ID = 1;

/** The main attributes of runes: the mean value for each grade, and the bonus attributes of three equal runes on one plate. */
export const runeAttributes = [
  { runeType: R.RUNE_TYPE_BASE_ATTR, type: A.ATTR_TYPE_ATK_VALUE, step: 1.5, plate: [A.ATTR_TYPE_ATK_PERCENT, A.ATTR_TYPE_HIT_RATE] },
  {
    runeType: R.RUNE_TYPE_BASE_ATTR,
    type: A.ATTR_TYPE_HP_VALUE,
    step: 15,
    plate: [A.ATTR_TYPE_HP_PERCENT, A.ATTR_TYPE_BE_HEALING_EXTRA_RATE],
  },
  {
    runeType: R.RUNE_TYPE_SPECIAL_ATTR,
    type: A.ATTR_TYPE_CRIT_RATE,
    step: 20,
    plate: [A.ATTR_TYPE_CRIT_DMG_RATE, A.ATTR_TYPE_DMG_INCR_RATE],
  },
  {
    runeType: R.RUNE_TYPE_SPECIAL_ATTR,
    type: A.ATTR_TYPE_DMG_REDU_RATE,
    step: 15,
    plate: [A.ATTR_TYPE_EVA_RATE, A.ATTR_TYPE_ANTI_CRIT_RATE],
  },
  {
    runeType: R.RUNE_TYPE_SPECIAL_DMG,
    type: A.ATTR_TYPE_FIRE_DMG_INCR_RATE,
    step: 40,
    plate: [A.ATTR_TYPE_SKILL_NORMAL_DMG_INCR_RATE, A.ATTR_TYPE_SKILL_ONE_DMG_INCR_RATE],
  },
  {
    runeType: R.RUNE_TYPE_SPECIAL_DMG,
    type: A.ATTR_TYPE_FROZEN_ATK_VALUE,
    step: 2.5,
    plate: [A.ATTR_TYPE_SKILL_NORMAL_DMG_REDU_RATE, A.ATTR_TYPE_SKILL_TWO_DMG_INCR_RATE],
  },
] as const;

/** All kinds of runes: each attribute in each quality. If loot names a kind's `PropID`, the player gets exactly this kind. */
export const runeKinds = runeAttributes.flatMap((attribute, i) =>
  runeQualities.map(quality => ({ ...attribute, quality, PropID: 650_010 + 10 * i + quality })),
);
export type RuneKind = (typeof runeKinds)[number];

/** The chance that three runes of a quality become a better one, of 10000. Three red runes become another red one. */
export const composeRates = new Map<pb.PROP_QUALITY, number>([
  [2, 9000],
  [3, 7500],
  [4, 6000],
  [5, 4000],
  [6, 10_000],
]);

export const runeScrap = (quality: number) => [coins(40 * quality ** 2), item(PROP_ID.PROP_ID_MINE, 5 * quality)];

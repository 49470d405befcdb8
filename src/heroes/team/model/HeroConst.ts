/*
 * Holds constants for displaying heroes: the colours of qualities, and the attribute labels with
 * the types whose values belong to them.
 */
import { pb } from '#protocol/pb';

const { ATTR_TYPE: A, HERO_QUALITY: Q } = pb;

/** Number of awakening levels in one stage. */
export const STAGE_COUNT = 5;

/**
 * Not every quality needs an entry. `qualityColour` falls back to white for a missing one; for
 * blue it drops the # and reads 408BD6 as hexadecimal, which gives 4230102.
 */
export const QualityTxtColor: Readonly<Partial<Record<pb.HERO_QUALITY, string>>> = {
  [Q.HERO_QUALITY_GRAY]: '#ffffff',
  [Q.HERO_QUALITY_WHITE]: '#ffffff',
  [Q.HERO_QUALITY_BLUE]: '#408BD6',
  [Q.HERO_QUALITY_PURPLE]: '#DA49E7',
  [Q.HERO_QUALITY_GOLD]: '#FAE02A',
  [Q.HERO_QUALITY_RED]: '#EC4C48',
};

/** The colour of a quality as 0xRRGGBB. */
export const qualityColour = (quality: pb.HERO_QUALITY): number => Number.parseInt((QualityTxtColor[quality] ?? '#ffffff').slice(1), 16);

/** Attributes with the text keys of their labels. `ATTR_TYPE_INIT` marks a label without an attribute. */
export type AttrList = readonly (readonly [textKey: string, type: pb.ATTR_TYPE])[];

/**
 * Code that reads a value by type has to check for the `ATTR_TYPE_INIT` marker first, as the two
 * PvP labels have no attribute.
 */
export const AdvanceAttrList: AttrList = [
  ['advance_attack_power', A.ATTR_TYPE_ATK_PERCENT],
  ['advance_health_points', A.ATTR_TYPE_HP_PERCENT],
  ['advance_pvp_damage_increase', A.ATTR_TYPE_INIT],
  ['advance_pvp_damage_reduction', A.ATTR_TYPE_INIT],
];
/**
 * Seven of the eleven entries share the marker type, so only the text key identifies an entry.
 */
export const SpecialAttrList: AttrList = [
  ['special_attr_vampire', A.ATTR_TYPE_INIT],
  ['special_attr_dodge', A.ATTR_TYPE_EVA_RATE],
  ['special_attr_hit', A.ATTR_TYPE_HIT_RATE],
  ['special_attr_critical_strike', A.ATTR_TYPE_CRIT_RATE],
  ['special_attr_critical_resistance', A.ATTR_TYPE_ANTI_CRIT_RATE],
  ['special_attr_block', A.ATTR_TYPE_INIT],
  ['special_attr_poison_damage', A.ATTR_TYPE_INIT],
  ['special_attr_fire_damage', A.ATTR_TYPE_INIT],
  ['special_attr_freeze_damage', A.ATTR_TYPE_INIT],
  ['special_attr_stun_damage', A.ATTR_TYPE_INIT],
  ['special_attr_bleeding_damage', A.ATTR_TYPE_INIT],
];

/*
 * Reduces a list of attributes to what a window shows. `totalsOf` adds up the values by type, and
 * `shownAttrs` then picks the listed types from those totals in the list's order, whatever order
 * they arrived in.
 */
import { pb } from '#protocol/pb';

const { ATTR_TYPE: A } = pb;

/** The attributes that the windows of blessings show, in display order. Others are left out. */
export const BLESS_ELEMENT_ATTRS: readonly pb.ATTR_TYPE[] = [
  A.ATTR_TYPE_ANTI_BLOOD_STEAL_RATE,
  A.ATTR_TYPE_ANTI_CRIT_RATE,
  A.ATTR_TYPE_ANTI_BLOCK_RATE,
  A.ATTR_TYPE_ANTI_BLOCK_VALUE,
  A.ATTR_TYPE_HIT_RATE,
  A.ATTR_TYPE_ANTI_CRIT_DMG_RATE,
  A.ATTR_TYPE_ANTI_POISON_DMG_VALUE,
  A.ATTR_TYPE_ANTI_FIRE_DMG_VALUE,
  A.ATTR_TYPE_ANTI_FROZEN_DMG_VALUE,
  A.ATTR_TYPE_ANTI_BLOOD_DMG_VALUE,
  A.ATTR_TYPE_ANTI_ELEC_DMG_VALUE,
  A.ATTR_TYPE_ANTI_DARK_DMG_VALUE,
  A.ATTR_TYPE_ARENA_ATTACKER_WIN_POINT_ADD_RATE,
  A.ATTR_TYPE_ARENA_ATTACKER_LOSE_POINT_REDU_RATE,
  A.ATTR_TYPE_ARENA_ALL_DMG_ADD_RATE,
  A.ATTR_TYPE_ANTI_BLOOD_STEAL_VALUE,
  A.ATTR_TYPE_ARENA_ALL_DMG_REDU_RATE,
  A.ATTR_TYPE_ARENA_ATTACKER_DMG_ADD_RATE,
  A.ATTR_TYPE_ARENA_ATTACKER_DMG_REDU_RATE,
  A.ATTR_TYPE_ARENA_DEFENDER_DMG_ADD_RATE,
  A.ATTR_TYPE_ARENA_DEFENDER_DMG_REDU_RATE,
  A.ATTR_TYPE_AREMA_ATTACKER_TIME_ADD_RATE,
  A.ATTR_TYPE_ARENA_DEFENDER_TIME_REDU_RATE,
];

export type AttrTotals = ReadonlyMap<pb.ATTR_TYPE, number>;
export type ShownAttr = readonly [type: pb.ATTR_TYPE, value: number];

/**
 * An omitted list gives an empty map.
 */
export function totalsOf(attributes: readonly pb.AttrInfo[] = []): AttrTotals {
  const totals = new Map<pb.ATTR_TYPE, number>();
  // A type may occur more than once: values of 5 and 3 for the same type end as 8.
  for (const { AttrType, Value } of attributes) totals.set(AttrType, (totals.get(AttrType) ?? 0) + Value);
  return totals;
}

/**
 * Types without a total count as 0, and only values above 0 stay, so missing totals give an empty
 * list.
 */
export const shownAttrs = (totals: AttrTotals | undefined): ShownAttr[] =>
  BLESS_ELEMENT_ATTRS.map((type): ShownAttr => [type, totals?.get(type) ?? 0]).filter(([, value]) => value > 0);

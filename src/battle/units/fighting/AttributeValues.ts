/*
 * Keeps a unit's numbers in one map from attribute type to item and reads them through named
 * getters. Each item yields a base value and a final value; the named getters use the final one,
 * by way of `getAttrItemFV`. Nothing is cached here, so a getter reflects the state of the item at
 * the moment of the call. Reading never adds an item, whereas `setAttrItemValue` and
 * `getOrAddAttrItem` do. Getters neither limit nor combine values: offsetting a rate with its
 * `Anti` counterpart is left to the caller.
 */
import { pb } from '#protocol/pb';
import { MortalAttribute } from '../core/MortalAttribute';
import { BattleUnitAttributeItem } from './BattleUnitAttributeItem';

/**
 * Short alias for the enum, which the getters below use as keys.
 */
const A = pb.ATTR_TYPE;

/**
 * The part of `BattleUnitAttribute` that stores the attributes and has a getter for each. Missing attributes are 0. Rates are in ten
 * thousandths.
 */
export class AttributeValues extends MortalAttribute {
  /** Attributes by type. Bullets, damage areas and trigger-skill units share the map of their creator. */
  AttrMap = new Map<pb.ATTR_TYPE, BattleUnitAttributeItem>();

  /**
   * Returns the stored item itself, not a copy, so changes to it affect everyone who shares the
   * map.
   */
  getAttrItem(type: pb.ATTR_TYPE): BattleUnitAttributeItem | undefined {
    return this.AttrMap.get(type);
  }
  /**
   * Stores the new item before returning it, so a second call with the same type gets the same
   * item. In a shared map, the creator sees the added item too.
   */
  getOrAddAttrItem(type: pb.ATTR_TYPE): BattleUnitAttributeItem {
    let item = this.AttrMap.get(type);
    if (!item) this.AttrMap.set(type, (item = new BattleUnitAttributeItem(type)));
    return item;
  }
  /** The base value, without buffs. */
  getAttrItemValue(type: pb.ATTR_TYPE): number {
    return this.AttrMap.get(type)?.getValue() ?? 0;
  }
  /**
   * Sets the base value only. `getAttrItemFV` may return something else afterwards, because it
   * includes buffs.
   */
  setAttrItemValue(type: pb.ATTR_TYPE, value: number): void {
    this.getOrAddAttrItem(type).setValue(value);
  }
  /** The final value, with buffs. */
  getAttrItemFV(type: pb.ATTR_TYPE): number {
    return this.AttrMap.get(type)?.getFinalValue() ?? 0;
  }

  /**
   * Includes buffs, so the maximum can change while the unit lives. Without an HP item it is 0.
   */
  getMaxHp(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_HP_VALUE);
  }
  /** Attack speed; 100 is normal. */
  getAspd(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ASPD_VALUE);
  }
  /** Speed of movement, in pixels per second. */
  getMspd(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_MSPD_VALUE);
  }
  /**
   * As a rate in ten thousandths, 2500 means 25%.
   */
  getCritRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_CRIT_RATE);
  }
  getAntiCritRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ANTI_CRIT_RATE);
  }
  getCritDmgRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_CRIT_DMG_RATE);
  }
  getAntiCritDmgRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ANTI_CRIT_DMG_RATE);
  }
  getEvaRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_EVA_RATE);
  }
  getHitRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_HIT_RATE);
  }
  getDmgReduRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_DMG_REDU_RATE);
  }
  getDmgIncrRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_DMG_INCR_RATE);
  }
  /**
   * The attribute type has no `INCR` in its name, so search for `ATTR_TYPE_FINAL_DMG_RATE` to find
   * what sets it.
   */
  getFinalDmgIncrRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_FINAL_DMG_RATE);
  }
  getHpProportionDmgReduRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_HP_PROPORTION_DMG_REDU_RATE);
  }
  getElementalDmgReduRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ELEMENTAL_DMG_REDU_RATE);
  }
  getElementalDmgIncrRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ELEMENTAL_DMG_INCR_RATE);
  }
  getHealingExtraRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_HEALING_EXTRA_RATE);
  }
  getBeHealingExtraRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_BE_HEALING_EXTRA_RATE);
  }
  /**
   * The arena rates come in three groups: for all, for attackers and for defenders. These getters
   * check neither the mode nor the unit's role, so the caller must pick the group that applies.
   */
  getArenaAllDmgAddRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_ALL_DMG_ADD_RATE);
  }
  getArenaAllDmgReduRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_ALL_DMG_REDU_RATE);
  }
  getArenaAttackerDmgAddRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_ATTACKER_DMG_ADD_RATE);
  }
  getArenaAttackerDmgReduRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_ATTACKER_DMG_REDU_RATE);
  }
  getArenaDefenderDmgAddRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_DEFENDER_DMG_ADD_RATE);
  }
  getArenaDefenderDmgReduRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_DEFENDER_DMG_REDU_RATE);
  }
  getArenaAllHealingExtraRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_ALL_HEALING_EXTRA_RATE);
  }
  getArenaAttackerHealingExtraRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_ATTACKER_HEALING_EXTRA_RATE);
  }
  getArenaDefenderHealingExtraRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ARENA_DEFENDER_HEALING_EXTRA_RATE);
  }
  getBloodStealRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_BLOOD_STEAL_RATE);
  }
  getAntiBloodStealRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ANTI_BLOOD_STEAL_RATE);
  }
  /**
   * Stored under its own type, apart from `getBloodStealRate`. Setting the base value of one
   * leaves the other as it is.
   */
  getBloodStealValue(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_BLOOD_STEAL_VALUE);
  }
  getAntiBloodStealValue(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ANTI_BLOOD_STEAL_VALUE);
  }
  getBlockRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_BLOCK_RATE);
  }
  getAntiBlockRate(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ANTI_BLOCK_RATE);
  }
  /**
   * Like blood steal, blocking has a rate and a separate value, each with an `Anti` counterpart.
   */
  getBlockValue(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_BLOCK_VALUE);
  }
  getAntiBlockValue(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_ANTI_BLOCK_VALUE);
  }
  /** Rate by which the unit's damage in the arenas increases. Texts show it as a plain number. */
  getMPower(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_MPOWER);
  }
  /** Rate by which control effects on the unit are shortened. `getToughnessTwo` shortens them further. */
  getToughnessOne(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_TOUGHNESS_ONE);
  }
  getToughnessTwo(): number {
    return this.getAttrItemFV(A.ATTR_TYPE_TOUGHNESS_TWO);
  }
}

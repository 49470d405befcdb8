/*
 * Makes the equipment tables for names, set bonuses, enchanting and lucky refining. The numbers
 * come from the shared rules for gear and refining, and are spread here over positions, qualities
 * and tiers.
 */
import { goods } from '#content/items/items';
import { coins, item } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { affixSteps, pieceKinds, positions, shownLevel } from '../gear';
import { firstLuckyLevel, refinedPositions, speedUpSeconds, stonesPerPercent, topRefineLevel } from '../refining';

const { ATTR_TYPE: A, PROP_ID } = pb;

const bonus = (CompleteCount: number, ...lines: [pb.ATTR_TYPE, number][]) => ({
  CompleteCount,
  BonusAttrInfos: lines.map(([AttrType, Value]) => ({ AttrType, Value })),
});
/**
 * The order gives the ids: the first set is 1 and the second 2, which the goddess families name as
 * their `setID`.
 */
const sets = [
  [
    bonus(2, [A.ATTR_TYPE_HP_PERCENT, 300]),
    bonus(4, [A.ATTR_TYPE_DMG_REDU_RATE, 200], [A.ATTR_TYPE_HEALING_EXTRA_RATE, 500]),
    bonus(6, [A.ATTR_TYPE_HP_PERCENT, 600], [A.ATTR_TYPE_EVA_RATE, 300]),
  ],
  [
    bonus(2, [A.ATTR_TYPE_ATK_PERCENT, 300]),
    bonus(4, [A.ATTR_TYPE_CRIT_RATE, 300], [A.ATTR_TYPE_CRIT_DMG_RATE, 800]),
    bonus(6, [A.ATTR_TYPE_ATK_PERCENT, 600], [A.ATTR_TYPE_DMG_INCR_RATE, 300]),
  ],
];

/**
 * Ends at 9, the highest tier that `tierFor` returns.
 */
const tiers = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/**
 * The qualities for which `enchantSlots` gives a goddess piece at least one slot.
 */
const fine: readonly pb.PROP_QUALITY[] = [4, 5, 6, 7];
const materials: readonly pb.PROP_QUALITY[] = [3, ...fine];

/** The enchants' rows. Their materials are blue or better, and at most one tier behind. */
const enchants = positions.flatMap(Position =>
  fine.flatMap(Quality =>
    tiers.map(tier => ({
      Position,
      Quality,
      Level: shownLevel(tier, true),
      Costs: [coins(100 * Quality * tier), item(goods.enchantDust.id, 5 * Quality)],
      CostQualities: [...materials],
      CostLevels: tiers.filter(other => other >= tier - 1).map(other => shownLevel(other, true)),
    })),
  ),
);

/**
 * Levels 4 to 15: twelve in all, both ends included.
 */
const luckyLevels = Array.from({ length: topRefineLevel - firstLuckyLevel + 1 }, (_, i) => firstLuckyLevel + i);

/**
 * Enchants exist for the goddess's pieces only, so their levels are the shown 20 to 100. A piece
 * of tier 9 accepts materials of level 90 or 100, one of tier 1 accepts any tier. In the filter,
 * `Order` starts again from 0 for each quality. A lucky refine row holds the price of one percent:
 * one stone up to level 7, two up to 11, then three.
 */
export default [
  table(
    'EquipmentLanguage',
    pieceKinds.map(({ PropID }) => ({ PropID, LanguageKey: String(PropID) })),
    { unique: 'PropID', texts: { LanguageKey: 'equip_prop_name_' } },
  ),
  table(
    'EquipmentSet',
    sets.map((EquipmentSetBonusInfos, i) => ({ EquipmentSetID: i + 1, LanguageKey: String(i + 1), EquipmentSetBonusInfos })),
    { texts: { LanguageKey: 'equip_suit_name_' } },
  ),
  table('EquipmentEnchant', enchants, { refs: itemsIn('Costs') }),
  table(
    'EquipmentEnchantFilter',
    ([2, ...materials] as const).flatMap(Quality => [...affixSteps.keys()].map((AttrType, Order) => ({ Quality, AttrType, Order }))),
  ),
  table(
    'LuckyRefineRate',
    refinedPositions.flatMap(EquipmentPos =>
      luckyLevels.map(RefineLevel => ({
        EquipmentPos,
        RefineLevel,
        Cost: [item(PROP_ID.PROP_ID_REFINE_LUCKY_STONE, stonesPerPercent(RefineLevel))],
      })),
    ),
  ),
  table('RefineConst', [{ SpeedUpTime: speedUpSeconds }]),
];

import { coins, item } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { positions } from '../gear';

const { ATTR_TYPE: A, PROP_ID } = pb;

const stages = 6;
const levels = 10;

const stageCost = (passed: number) =>
  passed < 3 ? item(PROP_ID.PROP_ID_RED_MINE, 50 * (passed + 1)) : item(PROP_ID.PROP_ID_COLOR_MINE, 20 * passed);

/** The goddess's levels and stages. A level costs coin, a stage ore. The first level adds nothing. */
const steps = Array.from({ length: stages * levels }, (_, step) => {
  const passed = Math.floor(step / levels);
  const GoddessLevel = 1 + (step % levels);
  const cost = GoddessLevel === levels ? stageCost(passed) : coins(60 * (step + 1));
  return {
    GoddessStage: passed + 1,
    GoddessLevel,
    TeamLevel: Math.max(1, step),
    AtkValue: step,
    HpValue: 10 * step,
    StageAtkValue: 5 * passed,
    StageHpValue: 50 * passed,
    StageAtkValuePercent: 100 * passed,
    StageHpValuePercent: 100 * passed,
    StageDmgIncrRate: 100 * Math.max(0, passed - 1),
    StageDmgReduRate: 100 * Math.max(0, passed - 2),
    LevelUpgradeCosts: step < stages * levels - 1 ? [cost] : [],
  };
});

/** The client takes the first row whose conditions are met, so the strongest come first. */
const resonances = ([7, 6, 5, 4] as const)
  .flatMap(PropQuality => [9, 6, 3].map(Count => ({ PropQuality, Count, Value: (50 * (PropQuality - 3) * Count) / 3 })))
  .sort((a, b) => b.Value - a.Value)
  .map(({ Value, ...condition }, i) => ({
    ResonanceID: i + 1,
    Conditions: [condition],
    AttrInfos: [A.ATTR_TYPE_ATK_PERCENT, A.ATTR_TYPE_HP_PERCENT].map(AttrType => ({ AttrType, Value })),
  }));

/** Team levels that unlock the goddess's equipment slots, by position. */
const openingLevels = [1, 1, 1, 1, 1, 1, 15, 25, 35];

export default [
  table('GoddessUpgrade', steps, { refs: itemsIn('LevelUpgradeCosts') }),
  table('GoddessResonance', resonances),
  table(
    'GoddessEquipmentGrid',
    positions.map((Position, i) => ({ Position, TeamLevel: openingLevels[i] })),
  ),
];

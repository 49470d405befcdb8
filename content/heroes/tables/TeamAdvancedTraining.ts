/*
 * Builds the advanced training nodes from a map of team levels, numbering them by level and
 * pricing them by number.
 */
import { oreForTraining } from '#content/formulas';
import { item } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { talentAttribute } from '../growth';

/**
 * Carries no `AttrInfos`, so its title comes from the function's number in growthTexts.ts.
 */
const lineUpPlace = { AdvancedFunc: pb.ADVANCED_TRAINING_FUNC_TYPE.ADVANCED_TRAINING_FUNC_TYPE_TEAM_MEMBER_COUNT };
const raise = (name: Parameters<typeof talentAttribute>[0]) => ({
  AdvancedFunc: pb.ADVANCED_TRAINING_FUNC_TYPE.ADVANCED_TRAINING_FUNC_TYPE_ATTR,
  AttrInfos: [talentAttribute(name)],
});

/** The nodes, by the team level that unlocks them. Each adds a place to the line-up or raises an attribute. */
const byLevel = {
  2: lineUpPlace,
  5: raise('attack'),
  10: raise('hp'),
  15: raise('crit'),
  20: lineUpPlace,
  25: raise('armour'),
  30: raise('damage'),
  35: raise('dodge'),
  40: lineUpPlace,
  45: raise('critDamage'),
  50: lineUpPlace,
  55: lineUpPlace,
  60: lineUpPlace,
};

/**
 * Integer keys are listed in ascending order, however they are written, so `Index` follows the
 * level: level 10 is node 3. A node inserted in between renumbers and reprices the later ones.
 */
export default table(
  'TeamAdvancedTraining',
  Object.entries(byLevel).map(([level, node], n) => ({
    ...node,
    Index: n + 1,
    UnlockLevel: Number(level),
    Cost: [item(pb.PROP_ID.PROP_ID_RED_MINE, oreForTraining(n + 1))],
  })),
  { unique: 'Index', texts: { 'AttrInfos.AttrType': 'advanced_upgrade_title_' } },
);

/*
 * Lays out 180 basic training nodes, three for each team level up to 60, by repeating a cycle of
 * six attributes.
 */
import { oreForTraining, trainingRate } from '#content/formulas';
import { item } from '#content/items/loots';
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { upTo } from '../growth';

const { ATTR_TYPE: A, PROP_ID } = pb;

const attack = { AttrType: A.ATTR_TYPE_ATK_PERCENT, Value: trainingRate };
const hp = { AttrType: A.ATTR_TYPE_HP_PERCENT, Value: trainingRate };
/** Two levels of three nodes. */
const round = [attack, hp, { AttrType: A.ATTR_TYPE_ATK_VALUE, Value: 2 }, hp, attack, { AttrType: A.ATTR_TYPE_HP_VALUE, Value: 20 }];

/**
 * Node 4 opens at level 2 and takes the fourth of the cycle, hp. Node 7 starts the cycle again.
 * The price depends on the node's number.
 */
export default table(
  'TeamTraining',
  upTo(60 * 3).map(Index => ({
    Index,
    UnlockLevel: Math.ceil(Index / 3),
    AttrInfos: [round[(Index - 1) % round.length]],
    Cost: [item(PROP_ID.PROP_ID_MINE, oreForTraining(Index))],
  })),
  { unique: 'Index', texts: { 'AttrInfos.AttrType': 'upgrade_title_' } },
);

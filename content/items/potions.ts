import { pb } from '#protocol/pb';
import { goods } from './items';

/** The number in the text key "buff_prop_type_". */
const EXPERIENCE = 3;

export interface Potion {
  PropID: number;
  BuffID: number;
  BuffTypeID: number;
  /** How long the potion works, in seconds. */
  DurationTime: number;
  /** The attribute that the buff raises by `rate`, of 10000. */
  attribute: pb.ATTR_TYPE;
  rate: number;
}

const experienceBuff = { BuffTypeID: EXPERIENCE, attribute: pb.ATTR_TYPE.ATTR_TYPE_EXP_PERCENT };

/** The potions. The server tells clients of them on request, while their buffs are in the units' tables. */
export const potions: readonly Potion[] = [
  { ...experienceBuff, PropID: goods.minorExpPotion.id, BuffID: 930001, rate: 5000, DurationTime: 30 * 60 },
  { ...experienceBuff, PropID: goods.expPotion.id, BuffID: 930002, rate: 10_000, DurationTime: 60 * 60 },
];

/** The highest bonus of a potion, by team level. */
export const potionLimits = ({ rate }: Potion) =>
  [
    [1, 10],
    [11, 20],
    [21, 40],
    [41, 999],
  ].map(([Min, Max], tier) => ({ TeamLevelRange: { Min, Max }, UpLimit: rate * 2 ** tier }));

/** The most potion buffs that work at the same time. */
export const MAX_BUFFS = 2;

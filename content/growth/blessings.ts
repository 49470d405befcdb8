/*
 * Defines the ten blessings and the numbers that govern collecting and raising them. A helper
 * turns short argument lists into records, which are kept both by key, for direct use, and as a
 * list, for building tables and texts. The id links a blessing to its fragment item, while its
 * quality selects its weight in the draw.
 */
import { pb } from '#protocol/pb';

const { ATTR_TYPE: A } = pb;

/** An attribute, and how much of it each level brings. */
type LevelAttribute = readonly [type: pb.ATTR_TYPE, perLevel: number];

export interface Blessing {
  id: number;
  name: string;
  /**
   * Also the key into `fragmentWeights`. With three blessings of quality 3, three of 4, two of 5
   * and two of 6, the weights add up to 54 + 30 + 12 + 4 = 100; another blessing or a changed
   * quality alters that sum.
   */
  quality: 3 | 4 | 5 | 6;
  /** Attributes while the goddess wears the blessing. */
  wornAttributes: readonly LevelAttribute[];
  /** Attributes from the blessing's activation on. */
  collectedAttributes: readonly LevelAttribute[];
}

/**
 * The first attribute after the name is the collected one, and those that follow are worn. Both
 * have the same type, so the compiler does not notice a swap: for `feather`, 20 a level is
 * collected and 90 is worn.
 */
const blessing = (
  id: number,
  quality: Blessing['quality'],
  name: string,
  collectedAttributes: LevelAttribute,
  ...wornAttributes: LevelAttribute[]
): Blessing => ({
  id,
  quality,
  name,
  wornAttributes,
  collectedAttributes: [collectedAttributes],
});

export const blessings = {
  dew: blessing(1, 3, '晨露', [A.ATTR_TYPE_ANTI_POISON_DMG_VALUE, 4], [A.ATTR_TYPE_ANTI_CRIT_RATE, 60]),
  hearth: blessing(2, 3, '炉火', [A.ATTR_TYPE_ANTI_FROZEN_DMG_VALUE, 4], [A.ATTR_TYPE_HIT_RATE, 60]),
  tide: blessing(3, 3, '潮声', [A.ATTR_TYPE_ANTI_FIRE_DMG_VALUE, 4], [A.ATTR_TYPE_ANTI_BLOCK_RATE, 60]),
  feather: blessing(4, 4, '轻羽', [A.ATTR_TYPE_HIT_RATE, 20], [A.ATTR_TYPE_HIT_RATE, 90], [A.ATTR_TYPE_ANTI_ELEC_DMG_VALUE, 10]),
  rose: blessing(
    5,
    4,
    '蔷薇',
    [A.ATTR_TYPE_ANTI_BLOOD_DMG_VALUE, 6],
    [A.ATTR_TYPE_ANTI_CRIT_RATE, 90],
    [A.ATTR_TYPE_ARENA_ATTACKER_DMG_REDU_RATE, 50],
  ),
  lantern: blessing(
    6,
    4,
    '长明',
    [A.ATTR_TYPE_ANTI_CRIT_RATE, 20],
    [A.ATTR_TYPE_ANTI_CRIT_DMG_RATE, 150],
    [A.ATTR_TYPE_ANTI_DARK_DMG_VALUE, 10],
  ),
  bulwark: blessing(
    7,
    5,
    '坚壁',
    [A.ATTR_TYPE_ANTI_CRIT_DMG_RATE, 50],
    [A.ATTR_TYPE_ANTI_CRIT_RATE, 120],
    [A.ATTR_TYPE_ARENA_DEFENDER_DMG_REDU_RATE, 80],
  ),
  triumph: blessing(
    8,
    5,
    '凯歌',
    [A.ATTR_TYPE_ANTI_BLOCK_RATE, 30],
    [A.ATTR_TYPE_HIT_RATE, 120],
    [A.ATTR_TYPE_ARENA_ATTACKER_DMG_ADD_RATE, 80],
  ),
  moon: blessing(
    9,
    6,
    '月华',
    [A.ATTR_TYPE_ARENA_ALL_DMG_REDU_RATE, 30],
    [A.ATTR_TYPE_ANTI_CRIT_DMG_RATE, 260],
    [A.ATTR_TYPE_ARENA_ALL_DMG_REDU_RATE, 110],
  ),
  dawn: blessing(
    10,
    6,
    '破晓',
    [A.ATTR_TYPE_ARENA_ALL_DMG_ADD_RATE, 30],
    [A.ATTR_TYPE_ANTI_BLOCK_RATE, 200],
    [A.ATTR_TYPE_ARENA_ALL_DMG_ADD_RATE, 110],
  ),
} as const;
/**
 * Keeps the order of declaration, since the keys are not numeric.
 */
export const everyBlessing: readonly Blessing[] = Object.values(blessings);

/**
 * Counting from level 0, the ten steps take 3, 5, 7 and so on up to 21 fragments, 120 in all.
 */
export const TOP_BLESSING_LEVEL = 10;
/**
 * Blessing 10 has fragment 520010. The item list must contain this id, because the blessing table
 * refers to it.
 */
export const fragmentOf = ({ id }: Blessing): number => 520_000 + id;
/** Fragments that take a blessing from `level` to the next. The first step activates it. */
export const fragmentsAfter = (level: number): number => 3 + 2 * level;
/** A blessing's weight in the draw of fragments, by its quality. */
export const fragmentWeights: Readonly<Record<Blessing['quality'], number>> = { 3: 18, 4: 10, 5: 6, 6: 2 };

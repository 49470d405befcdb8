/** The exclusive equipment, its growth and the contents of the guild's chest, for tables and peer. */

import { pb } from '#protocol/pb';
import type { RelicPower } from '../skills/kits/relics';
import { heroes } from '../world';

const { ATTR_TYPE: A, ATTR_COND_TYPE: C, HERO_POSITION: P } = pb;

export interface Relic {
  /** The id is also the number of the piece's icon. */
  readonly id: number;
  readonly name: string;
  readonly quality: pb.PROP_QUALITY;
  /** Who may wear it. */
  readonly wearer: { readonly ConditionType: pb.ATTR_COND_TYPE; readonly Value: number };
  /** Attributes that the piece adds besides attack and HP. The second one needs a hero with `starsForSecret` stars. */
  readonly rates: readonly pb.ATTR_TYPE[];
  readonly skillName?: string;
  readonly powers: readonly RelicPower[];
}

const anybody = { ConditionType: C.ATTR_COND_TYPE_HERO_ALL, Value: 0 };
const role = (Value: pb.HERO_POSITION) => ({ ConditionType: C.ATTR_COND_TYPE_POSITION, Value });
const only = ({ id }: { id: number }) => ({ ConditionType: C.ATTR_COND_TYPE_HERO_UNIT_ID, Value: id });

function relic(
  id: number,
  name: string,
  quality: pb.PROP_QUALITY,
  wearer: Relic['wearer'],
  rates: Relic['rates'],
  skillName?: string,
  ...powers: RelicPower[]
): Relic {
  return { id, name, quality, wearer, rates, skillName, powers };
}

export const relics = {
  charm: relic(9101, '远行者护符', 3, anybody, [A.ATTR_TYPE_HIT_RATE]),
  bulwark: relic(9102, '磐石壁盾', 3, role(P.HERO_POSITION_TANK), [A.ATTR_TYPE_DMG_REDU_RATE]),
  boots: relic(9103, '逐风长靴', 4, anybody, [A.ATTR_TYPE_EVA_RATE, A.ATTR_TYPE_HIT_RATE], '逐风', 'haste'),
  ring: relic(9104, '饮血之戒', 4, role(P.HERO_POSITION_FIGHTER), [A.ATTR_TYPE_CRIT_RATE, A.ATTR_TYPE_DMG_INCR_RATE], '饮血', 'feast'),
  tome: relic(9105, '星火魔典', 4, role(P.HERO_POSITION_MAGE), [A.ATTR_TYPE_DMG_INCR_RATE, A.ATTR_TYPE_CRIT_RATE], '星火燎原', 'sparks'),
  helm: relic(9106, '鹰眼羽盔', 4, role(P.HERO_POSITION_SHOOTER), [A.ATTR_TYPE_CRIT_DMG_RATE, A.ATTR_TYPE_HIT_RATE], '鹰眼', 'keen'),
  sword: relic(
    9107,
    '破晓圣剑',
    5,
    only(heroes.knight),
    [A.ATTR_TYPE_DMG_REDU_RATE, A.ATTR_TYPE_HP_PERCENT],
    '曙光誓约',
    'thunder',
    'ward',
  ),
  staff: relic(
    9108,
    '甘泉法杖',
    5,
    role(P.HERO_POSITION_SUPPORT),
    [A.ATTR_TYPE_HEALING_EXTRA_RATE, A.ATTR_TYPE_HP_PERCENT],
    '泉涌',
    'ward',
    'haste',
  ),
  cloak: relic(9109, '夜枭斗篷', 5, anybody, [A.ATTR_TYPE_EVA_RATE, A.ATTR_TYPE_CRIT_DMG_RATE], '夜袭', 'keen', 'feast'),
  axe: relic(9110, '焚天战斧', 6, only(heroes.dragonKing), [A.ATTR_TYPE_DMG_INCR_RATE, A.ATTR_TYPE_ATK_PERCENT], '龙怒', 'sparks', 'feast'),
  crown: relic(9111, '凛冬之冠', 6, only(heroes.frostQueen), [A.ATTR_TYPE_CRIT_RATE, A.ATTR_TYPE_ATK_PERCENT], '凛冬将至', 'keen', 'ward'),
  orb: relic(9112, '万象宝珠', 7, anybody, [A.ATTR_TYPE_ATK_PERCENT, A.ATTR_TYPE_HP_PERCENT], '万象', 'thunder', 'haste'),
};
export const allRelics: readonly Relic[] = Object.values(relics);

/** The item id of a piece's clips. The first clip gives the piece; stage breaks cost the others. */
export const clipOfRelic = ({ id }: Relic): number => 450_000 + id;

// --- growth: every stage allows `levelsPerStage` more levels, and raises the skills by one

export const levelsPerStage = 5;
export const topStage = 4;
export const starsForSecret = 6;
export const coinForRelicLevel = ({ quality }: Relic, level: number): number => 50 * quality * level;
export const clipsForStage = (stage: number): number => 2 * stage;

// --- the chest: its stages run from blue to platinum

export const chest = {
  stages: 5,
  freeUpgrades: 3,
  paidUpgrades: 3,
  coinToActivate: 100,
  coinToUpgrade: (ordinal: number): number => 30 * ordinal,
  successRate: 5000,
  /** Failures that fill the luck, so that the next upgrade succeeds. */
  fullLuck: 3,
  /** The experience that each level of the pool takes. Opening a chest gives as much as the chest has stages. */
  poolExp: [6, 12, 20, 30, 40],
  clips: (stage: number): number => 1 + stage,
} as const;

export const qualityOfStage = (stage: number) => (stage + 2) as pb.PROP_QUALITY;

/** A piece's weight in the chest's draw. Higher levels of the pool and stages of the chest favour fine pieces. */
export const weightInChest = ({ quality }: Relic, poolLevel: number, stage: number): number =>
  (0.2 + 0.05 * poolLevel + 0.2 * (stage - 1)) ** (quality - 3);

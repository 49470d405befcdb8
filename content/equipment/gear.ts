/** The pieces of equipment and their strengths, for tables and peer. */
import { coins, item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import { equipmentRate, growth, type Strength } from '../formulas';
import { goods } from '../items/items';

const { ATTR_TYPE: A } = pb;

/** All positions, from weapon to emblem. */
export const positions: readonly pb.EQUIPMENT_POS[] = [1, 2, 3, 4, 5, 6, 7, 8, 9];

export interface Family {
  /** Identifies the family, and chooses its icons' colours. */
  readonly id: number;
  readonly name: string;
  readonly isGoddess: boolean;
  readonly qualities: readonly pb.PROP_QUALITY[];
  readonly setID?: number;
  /** The names of the family's pieces by position, separated by spaces. */
  readonly pieceNames: string;
}
export const families: readonly Family[] = [
  { id: 1, name: '旅人', isGoddess: false, qualities: [1, 2, 3], pieceNames: '短剑 圆盾 斗篷 铁盔 皮甲 皮靴 指环 护符 纹章' },
  { id: 2, name: '近卫', isGoddess: false, qualities: [4], pieceNames: '长剑 鸢盾 披风 羽盔 板甲 钢靴 印戒 吊坠 勋章' },
  { id: 3, name: '龙裔', isGoddess: false, qualities: [5, 6, 7], pieceNames: '战斧 鳞盾 战袍 角盔 鳞甲 战靴 血戒 心坠 战徽' },
  { id: 4, name: '晨露', isGoddess: true, qualities: [1, 2, 3], pieceNames: '枝杖 诗集 轻纱 花冠 长裙 软靴 藤戒 叶坠 花徽' },
  { id: 5, name: '月华', isGoddess: true, qualities: [4, 5, 6, 7], setID: 1, pieceNames: '法杖 宝珠 羽衣 银冠 圣袍 云履 银戒 泪坠 圣徽' },
  { id: 6, name: '曜日', isGoddess: true, qualities: [4, 5, 6, 7], setID: 2, pieceNames: '权杖 圣典 霞帔 金冠 礼袍 金履 金戒 焰坠 日轮' },
];

/** A family's piece for one position. Loot with this `PropID` always gives this piece; other loot draws one at random. */
export interface PieceKind {
  readonly PropID: number;
  readonly ResID: number;
  readonly name: string;
  readonly family: Family;
  readonly position: pb.EQUIPMENT_POS;
}
export const pieceKinds: readonly PieceKind[] = families.flatMap(family =>
  positions.map((position, i) => {
    const ResID = 1000 * family.id + 100 * position;
    return { PropID: 600_000 + ResID, ResID, name: family.name + family.pieceNames.split(' ')[i], family, position };
  }),
);

// --- tiers: a new one every ten team levels

export const tierFor = (teamLevel: number): number => Math.min(9, 1 + Math.floor(teamLevel / 10));
export const teamLevelForTier = (tier: number): number => Math.max(1, 10 * (tier - 1));
/** The level written on a tier's pieces: 1, 2, 3… for heroes, and 20, 30, 40… for the goddess. */
export const shownLevel = (tier: number, isGoddess: boolean): number => (isGoddess ? 10 * (tier + 1) : tier);

/** Factors for attack and HP by position, and the first affix of every piece there. */
export const positionTraits: Readonly<Record<number, Strength & { firstAffix: pb.ATTR_TYPE }>> = {
  1: { attack: 1.5, hp: 0, firstAffix: A.ATTR_TYPE_ATK_PERCENT },
  2: { attack: 0.5, hp: 0.5, firstAffix: A.ATTR_TYPE_DMG_REDU_RATE },
  3: { attack: 0, hp: 1, firstAffix: A.ATTR_TYPE_EVA_RATE },
  4: { attack: 0, hp: 1, firstAffix: A.ATTR_TYPE_HP_PERCENT },
  5: { attack: 0, hp: 1.5, firstAffix: A.ATTR_TYPE_HP_PERCENT },
  6: { attack: 0.3, hp: 0.7, firstAffix: A.ATTR_TYPE_HIT_RATE },
  7: { attack: 1, hp: 0, firstAffix: A.ATTR_TYPE_CRIT_RATE },
  8: { attack: 1, hp: 0, firstAffix: A.ATTR_TYPE_CRIT_DMG_RATE },
  9: { attack: 0.5, hp: 0.5, firstAffix: A.ATTR_TYPE_DMG_INCR_RATE },
};
/**
 * The attack and HP that a piece adds, calculated for an average hero at the end of the tier. At level 1 such a hero has 30 attack and 300
 * HP.
 */
export function pieceStrength(position: pb.EQUIPMENT_POS, quality: number, tier: number): Strength {
  const factor = (growth(10 * tier) * equipmentRate(quality)) / 10_000;
  return { attack: 30 * factor * positionTraits[position].attack, hp: 300 * factor * positionTraits[position].hp };
}
/** Limits of a random value, as multiples of its mean. */
export const rollLimits = { least: 0.85, most: 1.15 } as const;

// --- affixes

/** Mean value per quality grade, in 1/10000: an affix of grade 3 has three times this value. */
export const affixSteps = new Map<pb.ATTR_TYPE, number>([
  [A.ATTR_TYPE_ATK_PERCENT, 15],
  [A.ATTR_TYPE_HP_PERCENT, 15],
  [A.ATTR_TYPE_CRIT_RATE, 12],
  [A.ATTR_TYPE_CRIT_DMG_RATE, 30],
  [A.ATTR_TYPE_HIT_RATE, 15],
  [A.ATTR_TYPE_EVA_RATE, 8],
  [A.ATTR_TYPE_DMG_INCR_RATE, 10],
  [A.ATTR_TYPE_DMG_REDU_RATE, 8],
  [A.ATTR_TYPE_HEALING_EXTRA_RATE, 20],
]);
export const affixCount = (quality: number): number => Math.min(5, quality - 1);

// --- enchanting and dismantling

/** How many enchanted affixes a piece can have. Heroes' pieces can't be enchanted. */
export const enchantSlots = (quality: number, isGoddess: boolean): number => (isGoddess ? Math.max(0, quality - 3) : 0);
export const materialsForEnchant = 5;
/** Strength of an enchanted affix relative to an ordinary one. */
export const enchantFactor = 2;
/** Affixes that only enchanting gives, always in the best quality. The rarer the trigger, the higher the `chance`. */
export const specialEnchants = [
  { type: A.ATTR_TYPE_HIGH_CRIT_SKILL_NORMAL_RATE, name: '会心', chance: 3000, desc: '普通攻击暴击时，有概率打出会心一击，造成额外伤害。' },
  { type: A.ATTR_TYPE_EVA_HEALING_RATE, name: '闪避治疗', chance: 4000, desc: '闪避敌人的攻击时，有概率恢复生命。' },
  { type: A.ATTR_TYPE_BLOCK_ATTACK_RATE, name: '格挡反击', chance: 4000, desc: '格挡敌人的攻击时，有概率立即反击。' },
  { type: A.ATTR_TYPE_REAL_DMG_RATE, name: '真实伤害', chance: 600, desc: '攻击时有概率附带无视减免的真实伤害。' },
] as const;

export const scrapOf = (quality: number, tier: number, isGoddess: boolean) => [
  coins(10 * quality * tier),
  item(goods.refineStone.id, quality),
  item(goods.enchantDust.id, isGoddess ? quality : 0),
];

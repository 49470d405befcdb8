/** The guild's boss, level by level, and what a member may buy against him. */
import { monsterStrength } from '#content/formulas';
import { goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { pb } from '#protocol/pb';

const { PROP_ID_GEM, PROP_ID_COIN, PROP_ID_GUILD_COIN } = pb.PROP_ID;
const DIFFICULTIES = 4;
const STAGES = 3;

export const titanLevels = Array.from({ length: DIFFICULTIES * STAGES }, (_, i) => {
  const DifficultyID = 1 + Math.floor(i / STAGES);
  const monsterLevel = 20 + 5 * i;
  return {
    name: { DifficultyID, StageID: 1 + (i % STAGES) },
    monsterLevel,
    hp: 3 * monsterStrength(monsterLevel, 'guildBoss').hp,
    /** Paid for each fight. */
    loots: [amount(PROP_ID_GUILD_COIN, 30 + 5 * i), amount(goods.titanShard.id, 5 + i), amount(PROP_ID_COIN, 1000 + 250 * i)],
    /** Paid to each member when the boss falls. */
    killLoots: [
      amount(PROP_ID_GEM, 50 + 10 * i),
      amount(PROP_ID_GUILD_COIN, 100 + 20 * i),
      amount(goods.titanRune.id, 2 + i),
      ...(i % STAGES === STAGES - 1 ? [amount(goods.titanCore.id, DifficultyID)] : []),
    ],
  };
});

export const titanRules = {
  roundSeconds: 60,
  /** Free fights a day. */
  freeFights: 2,
  paidFights: 3,
  price: [amount(PROP_ID_GEM, 100)],
  /** The number of the boss's health bars, and the sizes of the last ones in percent. */
  bars: { HealthBar: 10, HealthBarRatio: '5|5' },
  damagePerScore: 100,
  /** The factor on the rewards of the player who strikes the last blow. */
  lastBlowRate: 2,
};

export const TOP_BUFF_LEVEL = 3;
/**
 * The buffs against the boss. A buff's type is its index here plus 1. Each level adds `percent`, and `from` is the first difficulty that
 * sells the buff.
 */
export const titanBuffs = [
  { attribute: 'ATK_PERCENT', percent: 10, price: amount(PROP_ID_COIN, 2000), from: 1 },
  { attribute: 'HP_PERCENT', percent: 15, price: amount(PROP_ID_COIN, 2000), from: 1 },
  { attribute: 'CRIT_RATE', percent: 8, price: amount(goods.titanShard.id, 5), from: 1 },
  { attribute: 'EVA_RATE', percent: 6, price: amount(PROP_ID_GEM, 30), from: 2 },
  { attribute: 'DMG_INCR_RATE', percent: 10, price: amount(PROP_ID_GEM, 50), from: 3 },
] as const;
export const titanBuffID = (type: number, level: number): number => 9700 + 10 * type + level;

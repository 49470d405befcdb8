/** The levels of the dragons' nest: the three dragons in turn, twice, and then one who can't be felled. */
import { modeBuffs } from '#content/dungeons/dungeons';
import { monsterStrength } from '#content/formulas';
import { goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { heroes, monsters } from '#content/world';
import { pb } from '#protocol/pb';

const { PROP_ID_GEM, PROP_ID_COIN, PROP_ID_DRAGON_NEST } = pb.PROP_ID;
const { favouredAttack, favouredCrit, enemyAttack, enemyEvasion } = modeBuffs;

/** The dragons by type of dungeon, from 1, each with the heroes who do best against him. */
export const dragons = [
  { monster: monsters.fireDragon, favoured: [heroes.frostQueen, heroes.archer, heroes.knight] },
  { monster: monsters.frostDragon, favoured: [heroes.mage, heroes.dragonKing, heroes.berserker] },
  { monster: monsters.venomDragon, favoured: [heroes.priest, heroes.stormSage, heroes.rogue] },
];

export const nestRules = {
  seconds: 180,
  freeFights: 3,
  price: [amount(PROP_ID_DRAGON_NEST, 1)],
  tokens: { propID: PROP_ID_DRAGON_NEST, most: 5, seconds: 4 * 3600 },
  /** The number of season ids, which seasons use in turn. */
  seasons: dragons.length,
};

const ENDLESS = 7;

export const nestLevels = Array.from({ length: ENDLESS }, (_, i) => {
  const isEndless = i + 1 === ENDLESS;
  const monsterLevel = 20 + 10 * i;
  const hp = isEndless ? 1e10 : monsterStrength(monsterLevel, 'boss').hp * (1 + i);
  const targets = isEndless ? [800_000, 1_600_000, 2_400_000, 4_000_000] : [0.3, 0.6, 1].map(share => Math.ceil(hp * share));
  return {
    index: i + 1,
    isEndless,
    monsterLevel,
    hp,
    /** The number of the boss's health bars, and the sizes of the last ones in percent. */
    bars: { HealthBar: 3 + i, HealthBarRatio: i > 2 ? '10|5' : '' },
    badge: isEndless ? 5 : 1 + Math.floor((i * 4) / (ENDLESS - 1)),
    teamLevel: 1 + 7 * i,
    power: 3000 + 1500 * i * (i + 2),
    enemyBuffs: [enemyAttack, enemyEvasion].slice(0, Math.ceil(i / 2)),
    heroBuffs: [favouredAttack, favouredCrit],
    /** Paid for each fight. */
    loots: [
      amount(goods.dragonScale.id, 20 + 10 * i),
      amount(PROP_ID_COIN, 1000 + 500 * i),
      amount(goods.dragonFang.id, 1 + Math.floor(i / 3)),
    ],
    chests: targets.map((damage, n) => ({
      damage,
      loots: [
        amount(PROP_ID_GEM, 20 * (i + n + 1)),
        amount(goods.dragonScale.id, 30 * (i + n + 1)),
        amount(n < 2 ? goods.dragonFang.id : goods.dragonHeart.id, 1 + Math.floor(i / 2)),
      ],
    })),
  };
});
export type NestLevel = (typeof nestLevels)[number];

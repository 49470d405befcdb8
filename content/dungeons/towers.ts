import { guardStrength, killLoot, modeLevels, type Strength } from '#content/formulas';
import { item } from '#content/items/loots';
import type { Element, WorldHero, WorldMonster } from '#content/world';
import { heroes, modeMaps, monsters } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { anyPiece, modeBuffs, powerAgainst } from './dungeons';

/** The floors of the towers, made by rule. Tower 0 is the trial tower; 1 to 7 are the element towers. */

const { PROP_ID: P, BATTLE_CONDITION_TYPE: Condition } = pb;

export const topFloor = 100;
export const treasureEvery = 10;
export const isTreasureFloor = (floor: number): boolean => floor % treasureEvery === 0;

/** How many times its recommended power a team needs to skip a floor. */
export const directPassMargin = 3;

const elementTowers: readonly { element: Element; stone: number; guests: readonly WorldHero[] }[] = [
  { element: 'frozen', stone: P.PROP_ID_HERO_FEATURE_FROZEN_STONE, guests: [heroes.priest, heroes.knight] },
  { element: 'bleed', stone: P.PROP_ID_HERO_FEATURE_BLEED_STONE, guests: [heroes.priest] },
  { element: 'paralysis', stone: P.PROP_ID_HERO_FEATURE_PARALYSIS_STONE, guests: [heroes.knight, heroes.archer] },
  { element: 'physical', stone: P.PROP_ID_HERO_FEATURE_PHYSICAL_STONE, guests: [heroes.knight] },
  { element: 'dark', stone: P.PROP_ID_HERO_FEATURE_DARK_STONE, guests: [heroes.moonGoddess, heroes.knight] },
  { element: 'poison', stone: P.PROP_ID_HERO_FEATURE_POISON_STONE, guests: [heroes.archer, heroes.priest] },
  { element: 'burn', stone: P.PROP_ID_HERO_FEATURE_BURN_STONE, guests: [heroes.knight] },
];

/** The id of a floor's map. Each element tower has its own hall. The trial tower switches between two halls after each treasure floor. */
export function hallOf(tower: number, floor: number): number {
  if (tower) return modeMaps.elementTower.id + 10_000 * (tower - 1);
  return Math.ceil(floor / treasureEvery) % 2 ? modeMaps.trialTower.id : modeMaps.darkTower.id;
}

export const couponOf = (tower: number): number =>
  tower ? P.PROP_ID_ELEMENT_TOWER_FROZEN_ATTACK + tower - 1 : P.PROP_ID_TRIAL_TOWER_ATTACK_COUPON;
export const levelOfFloor = (tower: number, floor: number): number => modeLevels.trialFloor(floor) + (tower ? 10 : 0);
export const powerOfFloor = (tower: number, floor: number): number => powerAgainst(levelOfFloor(tower, floor));

/** The strength of all guards of a floor together, as a multiple of one plain monster. */
const floorStrength: Strength = { attack: 8, hp: 18 };

const packs: readonly WorldMonster[] = [
  monsters.slime,
  monsters.wolf,
  monsters.goblin,
  monsters.skeleton,
  monsters.bat,
  monsters.golem,
  monsters.redWolf,
];
const elites: readonly WorldMonster[] = [monsters.chief, monsters.captain, monsters.slimeKing];
const bosses: readonly WorldMonster[] = [monsters.stoneKing, monsters.wolfLord];
const champions: readonly WorldHero[] = [heroes.berserker, heroes.rogue, heroes.frostQueen, heroes.stormSage];
const nth = <T>(list: readonly T[], n: number): T => list[n % list.length];

/**
 * A floor has two packs and their leader. Of every ten floors, the fifth is led by a hero and the ninth by a boss; elites lead the third,
 * the sixth and the tenth.
 */
export function guardsOf(tower: number, floor: number): { pack: WorldMonster; leader: WorldMonster | WorldHero } {
  const step = floor % treasureEvery;
  const round = tower + Math.floor(floor / treasureEvery);
  const pack = nth(packs, floor + tower);
  if (step === 5) return { pack, leader: nth(champions, round) };
  if (step === 9) return { pack, leader: nth(bosses, round) };
  return { pack, leader: step % 3 ? nth(packs, floor + tower + 4) : nth(elites, round + step / 3) };
}

/** The strength of one guard. All guards of a floor together are equally strong, whoever leads them. */
export function strengthOfGuard(tower: number, floor: number, { rank }: WorldMonster): Strength {
  const { pack, leader } = guardsOf(tower, floor);
  const level = levelOfFloor(tower, floor);
  const plain = guardStrength(level);
  const own = guardStrength(level, rank);
  const chief = guardStrength(level, 'rank' in leader ? leader.rank : pack.rank);
  const share = (of: keyof Strength): number => Math.round((floorStrength[of] * plain[of] * own[of]) / (4 * plain[of] + chief[of]));
  return { attack: share('attack'), hp: share('hp') };
}

/** The conditions of a floor's fight. Some floors also ask that fewer than two heroes fall, or that 40 % of the team's HP are left. */
export function conditionsOf(floor: number): Plain<pb.BattleCondition>[] {
  const killAll = { ConditionType: Condition.BATTLE_CONDITION_TYPE_KILL_ALL };
  if (floor % 5 === 3) return [killAll, { ConditionType: Condition.BATTLE_CONDITION_TYPE_SURVIVE, ConditionValue: 2 }];
  return floor % 5 === 4 ? [killAll, { ConditionType: Condition.BATTLE_CONDITION_TYPE_SELF_TOTAL_HP, ConditionValue: 4000 }] : [killAll];
}

export function lootsOf(tower: number, floor: number): Plain<pb.Loot>[] {
  const kill = killLoot(levelOfFloor(tower, floor));
  const isBox = isTreasureFloor(floor);
  const coin = item(P.PROP_ID_COIN, (isBox ? 50 : 10) * kill.coin);
  if (tower) return [item(elementTowers[tower - 1].stone, isBox ? 30 : 5), coin, ...(isBox ? [item(P.PROP_ID_GEM, 50)] : [])];
  if (!isBox)
    return [
      coin,
      item(P.PROP_ID_EXP, 5 * kill.exp),
      floor % 3 ? item(P.PROP_ID_MEAT, 10 * kill.meat) : item(P.PROP_ID_DAEMON_SUMMON_TICKET_BLUE, 1),
    ];
  return [
    item(P.PROP_ID_GEM, 100),
    item(floor % 30 ? P.PROP_ID_DAEMON_SUMMON_TICKET_PURPLE : P.PROP_ID_DAEMON_SUMMON_TICKET_ORANGE, 1),
    anyPiece(floor < 40 ? 4 : 5),
    coin,
  ];
}

/** The buffs on a floor. An element tower favours the heroes of its element and a few guests. */
export function bonusesIn(tower: number, floor: number): Plain<pb.TowerFloorConfig> {
  if (!tower) return {};
  const { element, guests } = elementTowers[tower - 1];
  const favoured = [...Object.values<WorldHero>(heroes).filter(hero => hero.element === element), ...guests];
  return {
    UpHeroInfo: { HeroUnitIDs: favoured.map(({ id }) => id), Buffs: [modeBuffs.favouredAttack, modeBuffs.favouredCrit] },
    EnemyUpBuffs: floor % 2 ? [modeBuffs.enemyAttack] : [modeBuffs.enemyAttack, modeBuffs.enemyEvasion],
  };
}

/** What the trial tower gives each day, by the highest floor passed. */
export const dailyStages = Array.from({ length: topFloor / treasureEvery }, (_, i) => ({
  StageID: i + 1,
  FloorRange: { Min: i * treasureEvery + 1, Max: (i + 1) * treasureEvery },
  Loots: [item(P.PROP_ID_GEM, 10 + 5 * i), item(P.PROP_ID_COIN, 500 * (i + 1)), item(P.PROP_ID_PRESTIGE, 20 * (i + 1))],
}));

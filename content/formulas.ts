/** Strengths and prices of the sample world, for tables, maps and peer. All results are whole numbers. */
import type { Rank, Role, WorldHero } from './world';

/** The factor by which a level multiplies the strength of level 1, for heroes and monsters. */
export const growth = (level: number): number => 1 + 0.1 * (level - 1);

export interface Strength {
  attack: number;
  hp: number;
}

// --- heroes

const qualityFactors: Record<WorldHero['quality'], number> = { 2: 1, 3: 1.2, 4: 1.5, 5: 1.9, 6: 2.4 };
const roleFactors: Record<Role, Strength> = {
  tank: { attack: 0.8, hp: 1.6 },
  fighter: { attack: 1.1, hp: 1.2 },
  assassin: { attack: 1.3, hp: 0.8 },
  shooter: { attack: 1.2, hp: 0.8 },
  mage: { attack: 1.3, hp: 0.7 },
  support: { attack: 0.7, hp: 0.9 },
};

/** A hero's strength without equipment and training. */
export function heroStrength({ quality, role }: Pick<WorldHero, 'quality' | 'role'>, level = 1, stars = 0): Strength {
  const factor = qualityFactors[quality] * growth(level) * (1 + 0.1 * stars);
  return { attack: Math.round(20 * roleFactors[role].attack * factor), hp: Math.round(200 * roleFactors[role].hp * factor) };
}
export const powerOf = ({ attack, hp }: Strength): number => Math.round(5 * attack + hp / 2);

/** Pixels a second. */
export const speeds = { hero: 290, monster: 200, chaser: 120 } as const;

/** `rate` is the share of the attack, of 10000. `seconds` is the cool-down. `level` is the hero's level that unlocks the skill. */
export const heroSkills = {
  blow: { rate: 10_000, seconds: 1, level: 1 },
  one: { rate: 30_000, seconds: 8, level: 3 },
  two: { rate: 50_000, seconds: 15, level: 10 },
  passive: { level: 5 },
} as const;

export const topHeroLevel = 100;
/** The highest level of heroes at a team level. Clients call a hero ready for a level while he is below it. */
export const heroLevelCap = (teamLevel: number): number => Math.min(topHeroLevel, teamLevel + 4);
/**
 * The highest team level that the town's tasks may need. The story pays enough for it before the first boss, and the client learns of a new
 * level only after a kill in the world.
 */
export const storyTeamLevel = 10;
/** Meat that takes a hero from `level` to the next. */
export const meatForLevelUp = (level: number): number => 5 * level;
/**
 * Clips that take a hero from `level` to the next. The first levels need none, since the story raises heroes of whom the player has a
 * single clip.
 */
export const heroItemsForLevelUp = (level: number): number => Math.max(0, Math.floor(level / 10) - 1);
/** The stars that a hero needs to leave `level`. */
export const starsForLevelUp = (level: number): number => (level < 30 ? 0 : 2 * Math.floor(level / 10) - 5);
/** The level that a hero needs for `star`. */
export const levelForStar = (star: number): number => 5 * star;
/** What a star adds to attack and HP, of 10000. */
export const starRate = 1000;
export const stonesForStar = (star: number): number => Math.max(0, 5 * (star - 5));
export const starsForAwakening = (level: number): number => (level <= 5 ? 3 : level <= 10 ? 6 : 10);
export const stonesForAwakening = (level: number): number => 2 * level;
export const coinForAwakening = (level: number): number => 500 * level;
/** The share of its own attack and HP that an assistant lends. */
export const assistShare = 0.2;
export const heroItemsForStar = (star: number): number => 10 * star;
/** Ore for a node: blue for a plain one, red for an advanced one. */
export const oreForTraining = (node: number): number => 5 * node;
/** What a node adds to attack or HP, of 10000. */
export const trainingRate = 100;
export const firstLineUpPlaces = 4;
/** What a piece of equipment adds to attack or HP, of 10000 of the hero's bare value. */
export const equipmentRate = (quality: number): number => 200 * quality;

// --- monsters

const rankFactors: Record<Rank, Strength & { loot: number; respawn: number }> = {
  normal: { attack: 1, hp: 1, loot: 1, respawn: 30 },
  elite: { attack: 3, hp: 8, loot: 8, respawn: 180 },
  boss: { attack: 4, hp: 22, loot: 22, respawn: 600 },
  guildBoss: { attack: 4, hp: 100, loot: 22, respawn: 600 },
};

/** The level at which a mode's monsters hit as hard as those of the open world. */
const equalAttackLevel = 9;

export function monsterStrength(level: number, rank: Rank = 'normal'): Strength {
  return {
    attack: Math.round(8 * growth(level) * rankFactors[rank].attack),
    hp: Math.round(200 * growth(level) ** 2 * rankFactors[rank].hp),
  };
}
/**
 * The strength of a guard in towers and dungeons. Attack grows with the health of the teams that come there, so that a fight can be lost on
 * any floor. A boss has less health, since the team meets him without a rest before.
 */
export function guardStrength(level: number, rank?: Rank): Strength {
  const { attack, hp } = monsterStrength(level, rank);
  return { attack: Math.round((attack * growth(level)) / growth(equalAttackLevel)), hp: Math.round(hp * (rank === 'boss' ? 0.6 : 1)) };
}
/** Two blows of the knight beat it. */
export const islandSlimeStrength: Strength = { attack: 6, hp: 36 };

export const monsterSkills = {
  blow: { rate: 10_000, seconds: 2 },
  charge: { rate: 30_000, warning: 1.5 },
} as const;

/**
 * Seconds until a monster returns. A famed one returns early, so that a beaten team can try again soon. The time still suffices for the
 * winner to heal and to open the chest.
 */
export const respawnSeconds = (rank: Rank, isFamed = false): number => Math.min(rankFactors[rank].respawn, isFamed ? 180 : Infinity);

// --- loot

export function killLoot(level: number, rank: Rank = 'normal'): { meat: number; coin: number; exp: number } {
  const share = level * rankFactors[rank].loot;
  return { meat: share, coin: 2 * share, exp: 10 * share };
}
/** The blows that a tree, an ore or an animal takes, and the pieces that it gives. */
export const gathering = { hits: 3, pieces: 5 } as const;
/**
 * The loot of the story's task number `place`, from 1. The island's seven tasks give no experience, since team level 2 would end the
 * tutorial.
 */
export const taskLoot = (place: number) => ({ meat: 30, wood: 20, coin: 50, exp: 50 * Math.max(0, place - 7) });

// --- prices

export const coinForRecruit = 100;
/** The price to lift a mist. `level` is that of the area's monsters. */
export const woodForMist = (level: number): number => 4 * level;
/** The price to open a teleport. `level` is that of the area's monsters; a camp has none and counts as level 8. */
export const woodForTeleport = (level = 8): number => 2 * level;
export const woodForBuilding = 20;

// --- modes

/** Levels of the modes' monsters. */
export const modeLevels = {
  trialFloor: (floor: number): number => 8 + floor,
  // Low enough for a team that was raised only as far as the story asks to win the first dungeon.
  dungeon: (level: number): number => 5 + 2 * level,
  dragonNest: 50,
  guildBoss: 50,
} as const;
/** The power of rivals in the arena, as a multiple of the player's own. */
export const arenaRivalPower = { least: 0.8, most: 1.2 } as const;

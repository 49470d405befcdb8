/** Dungeon and tower data shared by the tables and the peer. */
import { growth, modeLevels } from '#content/formulas';
import { goods } from '#content/items/items';
import { materials, modeMaps, monsters } from '#content/world';
import { pb } from '#protocol/pb';

/** The power that a team needs to win against monsters of the given level. */
export const powerAgainst = (level: number): number => Math.round(75 * growth(level) ** 2) * 10;

/** The level of a dungeon's monsters. Harder difficulties add to it. */
export const dungeonMonsterLevel = (level: number, difficulty: number): number => modeLevels.dungeon(level) + [0, 6, 14][difficulty - 1];

export const sweepsADay = 3;

/** The ids of the modes' buffs. They must differ from the ids that skills generate for their buffs. */
export const modeBuffs = { respawn: 9001, favouredAttack: 9011, favouredCrit: 9012, enemyAttack: 9021, enemyEvasion: 9022 } as const;

/** A run's floors in order, each with two kinds of monster and their leader. */
export const dungeonFloors = [
  { map: modeMaps.ruins, packs: [monsters.goblin, monsters.slime], leader: monsters.elderTree },
  { map: modeMaps.cavern, packs: [monsters.skeleton, monsters.bat], leader: monsters.spiderQueen },
  { map: modeMaps.wasteland, packs: [monsters.redWolf, monsters.golem], leader: monsters.demonLord },
] as const;

/** The ore deposit, and the number of its floor (from 1). Its yield is paid at the end of the run, with all other rewards. */
export const dungeonVein = { floor: 2, material: materials.colorOre };

/** Loot: one piece of equipment of this quality, for a random position. */
export const anyPiece = (PropQuality: number) => ({
  PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT,
  PropQuality: PropQuality as pb.PROP_QUALITY,
  Value: 1,
});

/** The scrolls that open a dungeon, in order of difficulty: normal, elite, nightmare. `level` is the dungeon's level. */
export const scrollDungeons = [
  { scroll: goods.dungeonScroll, level: 1 },
  { scroll: goods.cavernScroll, level: 6 },
  { scroll: goods.dragonScroll, level: 12 },
];

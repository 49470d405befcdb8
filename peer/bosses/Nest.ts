/** Progress in the dragons' nest, for real and simulated players. */
import { dragons, type NestLevel, nestLevels, nestRules } from '#content/dragonNest/levels';
import { heroStrength } from '#content/formulas';
import { heroes, type WorldHero } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { teamPower } from '../rules/heroInfos';
import type { SimulatedPlayer } from '../rules/simulatedPlayers';
import { freshHero, Team } from '../rules/Team';
import { formFactor, type HeroReports, inventHeroReports } from './fights';
import { seasonOf } from './seasons';

const { DRAGON_NEST_LEVEL_TYPE_ENDLESS, DRAGON_NEST_LEVEL_TYPE_INIT } = pb.DRAGON_NEST_LEVEL_TYPE;
/** The season in which a settled player has a history, and the number of levels passed in it. */
const SETTLED = { season: 3, passed: 3 };

export interface NestFight {
  /** An index of `nestLevels`. */
  level: number;
  damage: number;
  seconds: number;
  time: number;
  lines: HeroReports;
}

/** A player's progress in one season. */
export class NestSeason {
  level = 0;
  /** Chests opened on the current level. */
  openedChests = 0;
  /** The best fight on each level, up to the last one fought. */
  readonly best: NestFight[] = [];
}

export const seasonID = (season: number): number => 1 + (season % nestRules.seasons);
/** Index of a level's dragon. On the endless level, it changes with the season. */
export const dragonOf = ({ index, isEndless }: NestLevel, season: number): number => (isEndless ? season : index - 1) % dragons.length;

export const kindOf = (level: NestLevel, season: number) => ({
  LevelIndex: level.index,
  LevelType: level.isEndless ? DRAGON_NEST_LEVEL_TYPE_ENDLESS : DRAGON_NEST_LEVEL_TYPE_INIT,
  DungeonType: (dragonOf(level, season) + 1) as pb.DRAGON_NEST_DUNGEON_TYPE,
});

export const rankParam = ({ level, damage }: Pick<NestFight, 'level' | 'damage'>, season: number): Plain<pb.DragonNestRankParam> => ({
  ...kindOf(nestLevels[level], season),
  Damage: damage,
  DifficultyResID: nestLevels[level].badge,
  SeasonID: seasonID(season),
});

/** The value that the board ranks by. A higher level outweighs any damage. */
export const scoreOf = (fight: Pick<NestFight, 'level' | 'damage'> | undefined, season: number) =>
  fight ? { value: fight.level * 1e11 + fight.damage, DragonNestRankParam: rankParam(fight, season) } : 0;

/** Returns a simulated player's progress: up to the first dragon with more health than one fight's damage. */
export function simulatedProgress(simulated: SimulatedPlayer, season: number): Pick<NestFight, 'level' | 'damage'> {
  const damage = Math.round(simulated.barePower * 45 * formFactor(simulated, season));
  return { level: nestLevels.findIndex(({ hp }) => hp > damage), damage };
}

/** Returns a player's progress in a season, by default the current one. */
export function nestOf(player: Player, season = seasonOf(player.server).number): NestSeason {
  const nest = player.part(NestSeason, season);
  if (player.isSettled && season === SETTLED.season && !nest.best.length) inventHistory(player, nest);
  return nest;
}

/** Creates a settled player's history: three dragons defeated and the fourth wounded, with its first chest unopened. */
function inventHistory(player: Player, nest: NestSeason): void {
  nest.level = SETTLED.passed;
  for (const [level, { hp }] of nestLevels.slice(0, SETTLED.passed + 1).entries()) {
    const damage = level < SETTLED.passed ? hp : Math.ceil(hp * 0.45);
    nest.best.push({
      level,
      damage,
      seconds: 25 + 20 * level,
      time: player.now - 20 * 3600 + 600 * level,
      lines: inventHeroReports(teamOf(player), damage),
    });
  }
}

function teamOf(player: Player): Pick<SimulatedPlayer, 'team'> {
  const { heroes: owned, lineUp } = player.part(Team);
  const team = Object.values<WorldHero>(heroes).flatMap(hero => {
    const { level, star } = owned.get(hero.id) ?? freshHero(hero.id);
    return lineUp.includes(hero.id)
      ? { hero, level, stars: star, ...heroStrength(hero, level, star), power: teamPower(player, [hero.id]) }
      : [];
  });
  return { team };
}

/** How far players and invented ones have come in the dragons' nest. */
import { dragons, type NestLevel, nestLevels, nestRules } from '#content/dragonNest/levels';
import { heroStrength } from '#content/formulas';
import { heroes, type WorldHero } from '#content/world';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { teamPower } from '../rules/heroInfos';
import type { Stranger } from '../rules/strangers';
import { freshHero, Team } from '../rules/Team';
import { formOf, inventLines, type ReportLines } from './fights';
import { seasonOf } from './seasons';

const { DRAGON_NEST_LEVEL_TYPE_ENDLESS, DRAGON_NEST_LEVEL_TYPE_INIT } = pb.DRAGON_NEST_LEVEL_TYPE;
/** The season in which a settled player is found, and how many levels he has behind him in it. */
const SETTLED = { season: 3, passed: 3 };

export interface NestFight {
  /** An index of `nestLevels`. */
  level: number;
  damage: number;
  seconds: number;
  time: number;
  lines: ReportLines;
}

/** A player's progress in one season. */
export class NestSeason {
  level = 0;
  /** Chests opened on the present level. */
  openedChests = 0;
  /** The best fight of each level, up to the last that was fought. */
  readonly best: NestFight[] = [];
}

export const seasonID = (season: number): number => 1 + (season % nestRules.seasons);
/** The dragon of a level. The endless level has another one each season. */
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

/** What the board ranks by: a higher level beats any damage. */
export const scoreOf = (fight: Pick<NestFight, 'level' | 'damage'> | undefined, season: number) =>
  fight ? { value: fight.level * 1e11 + fight.damage, DragonNestRankParam: rankParam(fight, season) } : 0;

/** How far an invented player gets: to the first dragon that outlives what he can do in one fight. */
export function reachOf(stranger: Stranger, season: number): Pick<NestFight, 'level' | 'damage'> {
  const damage = Math.round(stranger.power * 45 * formOf(stranger, season));
  return { level: nestLevels.findIndex(({ hp }) => hp > damage), damage };
}

export function nestOf(player: Player, season = seasonOf(player.server).number): NestSeason {
  const nest = player.part(NestSeason, season);
  if (player.isSettled && season === SETTLED.season && !nest.best.length) settleIn(player, nest);
  return nest;
}

/** Gives a settled player his past: he has felled three dragons and wounded the fourth, whose first chest waits. */
function settleIn(player: Player, nest: NestSeason): void {
  nest.level = SETTLED.passed;
  for (const [level, { hp }] of nestLevels.slice(0, SETTLED.passed + 1).entries()) {
    const damage = level < SETTLED.passed ? hp : Math.ceil(hp * 0.45);
    nest.best.push({
      level,
      damage,
      seconds: 25 + 20 * level,
      time: player.now - 20 * 3600 + 600 * level,
      lines: inventLines(teamOf(player), damage),
    });
  }
}

function teamOf(player: Player): Pick<Stranger, 'team'> {
  const { heroes: owned, lineUp } = player.part(Team);
  const team = Object.values<WorldHero>(heroes).flatMap(hero => {
    const { level, star } = owned.get(hero.id) ?? freshHero(hero.id);
    return lineUp.includes(hero.id)
      ? { hero, level, stars: star, ...heroStrength(hero, level, star), power: teamPower(player, [hero.id]) }
      : [];
  });
  return { team };
}

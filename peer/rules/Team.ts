import { LAST_AWAKENING } from '#content/growth/awakening';
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { row, rows } from '../tables';

/** A player's copy of a hero. Whatever else makes it stronger is kept by its own subsystem, by the hero's id. */
export interface Hero {
  readonly id: number;
  level: number;
  star: number;
  awake: number;
  levelBreaks: number;
  starBreaks: number;
}
export const freshHero = (id: number): Hero => ({ id, level: 1, star: 0, awake: 0, levelBreaks: 0, starBreaks: 0 });

const grown = { level: 40, star: 5, levelBreaks: 1, starBreaks: 1 };
const awakened = { ...grown, star: 10, awake: LAST_AWAKENING };
/** The heroes of a settled player. The first six are lined up. The miner stands before both his breaks. */
export const settledHeroes: readonly { hero: WorldHero; clips: number; state: Partial<Hero> }[] = [
  { hero: heroes.knight, clips: 140, state: { ...grown, awake: 2 } },
  { hero: heroes.berserker, clips: 26, state: grown },
  { hero: heroes.dragonKing, clips: 12, state: { ...grown, awake: 4 } },
  { hero: heroes.mage, clips: 85, state: grown },
  { hero: heroes.archer, clips: 96, state: grown },
  { hero: heroes.priest, clips: 2, state: grown },
  { hero: heroes.moonGoddess, clips: 1, state: grown },
  { hero: heroes.stormSage, clips: 18, state: awakened },
  { hero: heroes.rogue, clips: 34, state: awakened },
  { hero: heroes.miner, clips: 120, state: { level: 30, star: 5 } },
  { hero: heroes.militia, clips: 64, state: { level: 24, star: 3 } },
];

/** A player's heroes and what they share. */
export class Team {
  level = 1;
  breaks = 0;
  /** The last nodes that were learned. */
  training = { normal: 0, advanced: 0 };
  readonly heroes = new Map<number, Hero>();
  lineUp: number[];
  /** Whom the player has chosen to lead, or who took over from him. */
  crowned = 0;
  /** A rescued hero that is lined up here already. The client doesn't know it until the next login or line-up. */
  rescued = 0;
  /** The hero that each assistant assists. */
  readonly assists = new Map<number, number>();

  constructor({ isSettled }: Player) {
    for (const { hero, state } of isSettled ? settledHeroes : [{ hero: heroes.knight, state: {} }])
      this.heroes.set(hero.id, { ...freshHero(hero.id), ...state });
    if (isSettled) Object.assign(this, { level: 40, breaks: 1, training: { normal: 114, advanced: 8 } });
    this.lineUp = [...this.heroes.keys()].slice(0, this.places);
  }

  /** How many heroes fit into a line-up. */
  get places(): number {
    const { ADVANCED_TRAINING_FUNC_TYPE_TEAM_MEMBER_COUNT: place } = pb.ADVANCED_TRAINING_FUNC_TYPE;
    const learned = rows('TeamAdvancedTraining').filter(node => node.Index <= this.training.advanced && node.AdvancedFunc === place);
    return row('TeamConst').StartingNum + learned.length;
  }
  /** The hero that leads the line-up. */
  get leader(): number {
    return this.lineUp.includes(this.crowned) ? this.crowned : this.lineUp[0];
  }
  /** The highest level before the next break. */
  get topLevel(): number {
    return rows('TeamLevelBreak').find(next => next.BreakIndex === this.breaks + 1)?.BreakRange?.Min ?? rows('TeamLevel').length;
  }

  /** Refuses the request unless the player has it. */
  hero(id: number): Hero {
    return this.heroes.get(id) ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  }
  assistantOf(id: number): number {
    return [...this.assists].find(([, assisted]) => assisted === id)?.[0] ?? 0;
  }
  /** Adds a hero, and tells whether it is new. The first clip of a hero does this by itself. */
  enlist(id: number): boolean {
    if (this.heroes.has(id)) return false;
    this.heroes.set(id, freshHero(row('HeroList', { UnitID: id }).UnitID));
    return true;
  }
  /**
   * Lines a rescued hero up. The client does so, too, but may be closed before that, and the island has no place where a line-up is
   * changed.
   */
  takeAlong(id: number): void {
    if (!this.enlist(id) || this.lineUp.length >= this.places) return;
    this.lineUp = [...this.lineUp, id];
    this.rescued = id;
  }
}

/** What the player has lined up for one type of map. */
export class ModeLineUps {
  items: { LineUpType: pb.LINE_UP_HERO_TYPE; LineupIndex: number; UnitIDs: number[] }[] = [];
}

/** Who fights in a mode: the world's line-up, until the player has chosen another. */
export function lineUpIn(
  player: Player,
  mapType: pb.MAP_TYPE,
  type: pb.LINE_UP_HERO_TYPE = pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK,
  index = 0,
): number[] {
  const chosen = player.part(ModeLineUps, mapType).items.find(item => item.LineUpType === type && item.LineupIndex === index);
  return chosen?.UnitIDs ?? (index ? [] : player.part(Team).lineUp);
}

export function ensureLineUp(team: Team, ids: readonly number[]): void {
  ensure(ids.length <= team.places && new Set(ids).size === ids.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  for (const id of ids) team.hero(id);
}

/** Stores the line-up of a mode that has no other. */
export function storeAttackLineUp(player: Player, mapType: pb.MAP_TYPE, ids: readonly number[]): void {
  player.part(ModeLineUps, mapType).items = [
    { LineUpType: pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK, LineupIndex: 0, UnitIDs: [...ids] },
  ];
}

/** Stores the line-up that the player asks for, or refuses it. */
export function chooseAttackLineUp(player: Player, mapType: pb.MAP_TYPE, ids: readonly number[]): void {
  ensure(ids.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  ensureLineUp(player.part(Team), ids);
  storeAttackLineUp(player, mapType, ids);
}

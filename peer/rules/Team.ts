import { LAST_AWAKENING } from '#content/growth/awakening';
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { row, rows } from '../tables';

const { LINE_UP_HERO_TYPE_ATTACK: ATTACK, LINE_UP_HERO_TYPE_DEFEND: DEFEND } = pb.LINE_UP_HERO_TYPE;
const { MAP_TYPE_ARENA, MAP_TYPE_PEAK_ARENA } = pb.MAP_TYPE;

/** A hero that the player owns. Other sources of its strength are stored by their own features, by hero id. */
export interface Hero {
  readonly id: number;
  level: number;
  star: number;
  awake: number;
  levelBreaks: number;
  starBreaks: number;
}
export const freshHero = (id: number): Hero => ({ id, level: 1, star: 0, awake: 0, levelBreaks: 0, starBreaks: 0 });

/** States of a settled player's heroes. */
const grownState = { level: 40, star: 5, levelBreaks: 1, starBreaks: 1 };
const awakenedState = { ...grownState, star: 10, awake: LAST_AWAKENING };
/** The heroes of a settled player. The first six are in the line-up. The miner is about to reach both his next breaks. */
export const settledHeroes: readonly { hero: WorldHero; clips: number; state: Partial<Hero> }[] = [
  { hero: heroes.knight, clips: 140, state: { ...grownState, awake: 2 } },
  { hero: heroes.berserker, clips: 26, state: grownState },
  { hero: heroes.dragonKing, clips: 12, state: { ...grownState, awake: 4 } },
  { hero: heroes.mage, clips: 85, state: grownState },
  { hero: heroes.archer, clips: 96, state: grownState },
  { hero: heroes.priest, clips: 2, state: grownState },
  { hero: heroes.moonGoddess, clips: 1, state: grownState },
  { hero: heroes.stormSage, clips: 18, state: awakenedState },
  { hero: heroes.rogue, clips: 34, state: awakenedState },
  { hero: heroes.miner, clips: 120, state: { level: 30, star: 5 } },
  { hero: heroes.militia, clips: 64, state: { level: 24, star: 3 } },
];

/** A player's heroes, line-up and team level. */
export class Team {
  level = 1;
  breaks = 0;
  /** Index of the last learned node in each training. */
  training = { normal: 0, advanced: 0 };
  readonly heroes = new Map<number, Hero>();
  lineUp: number[];
  /** Id of the hero that leads: the player's choice, or that hero's replacement. */
  crowned = 0;
  /** Id of a rescued hero who has joined the line-up without the client knowing yet; 0 for none. */
  rescued = 0;
  /** The assisted hero's id, by the assistant's id. */
  readonly assists = new Map<number, number>();

  constructor({ isSettled }: Player) {
    for (const { hero, state } of isSettled ? settledHeroes : [{ hero: heroes.knight, state: {} }])
      this.heroes.set(hero.id, { ...freshHero(hero.id), ...state });
    if (isSettled) Object.assign(this, { level: 40, breaks: 1, training: { normal: 114, advanced: 8 } });
    this.lineUp = [...this.heroes.keys()].slice(0, this.places);
  }

  /** Number of heroes that fit into a line-up. */
  get places(): number {
    const { ADVANCED_TRAINING_FUNC_TYPE_TEAM_MEMBER_COUNT: place } = pb.ADVANCED_TRAINING_FUNC_TYPE;
    const learned = rows('TeamAdvancedTraining').filter(node => node.Index <= this.training.advanced && node.AdvancedFunc === place);
    return row('TeamConst').StartingNum + learned.length;
  }
  /** Id of the hero that leads the line-up. */
  get leader(): number {
    return this.lineUp.includes(this.crowned) ? this.crowned : this.lineUp[0];
  }
  /** The highest level that can be reached before the next break. */
  get topLevel(): number {
    return rows('TeamLevelBreak').find(next => next.BreakIndex === this.breaks + 1)?.BreakRange?.Min ?? rows('TeamLevel').length;
  }
  /** Experience that the next level uses up. */
  get levelUpExp(): number {
    return row('TeamLevel', { Level: this.level }).Exp;
  }

  /** Returns a hero by id. Refuses the request if the player doesn't have it. */
  hero(id: number): Hero {
    return this.heroes.get(id) ?? refuse(pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND);
  }
  assistantOf(id: number): number {
    return [...this.assists].find(([, assisted]) => assisted === id)?.[0] ?? 0;
  }
  /** Adds a hero. Returns true if it is new. The first fragment of a hero does this automatically. */
  enlist(id: number): boolean {
    if (this.heroes.has(id)) return false;
    this.heroes.set(id, freshHero(row('HeroList', { UnitID: id }).UnitID));
    return true;
  }
  /**
   * Adds a rescued hero to the line-up. The client does so, too, but it may be closed before it reports the change, and the island offers
   * no other way to change the line-up.
   */
  takeAlong(id: number): void {
    if (!this.enlist(id) || this.lineUp.length >= this.places) return;
    this.lineUp = [...this.lineUp, id];
    this.rescued = id;
  }
}

/** A player's line-ups for one type of map. */
export class ModeLineUps {
  items: { LineUpType: pb.LINE_UP_HERO_TYPE; LineupIndex: number; UnitIDs: number[] }[] = [];
}

/**
 * Returns the line-up for a mode. As long as the player hasn't chosen the first one, or has left it empty, that is the world's line-up,
 * without heroes who stand in the mode's other line-ups.
 */
export function lineUpIn(player: Player, mapType: pb.MAP_TYPE, type: pb.LINE_UP_HERO_TYPE = ATTACK, index = 0): number[] {
  const items = player.part(ModeLineUps, mapType).items.filter(item => item.LineUpType === type);
  const chosen = items.find(item => item.LineupIndex === index)?.UnitIDs ?? [];
  if (chosen.length || index) return chosen;
  return player.part(Team).lineUp.filter(id => !items.some(({ UnitIDs }) => UnitIDs.includes(id)));
}

/** Returns all line-ups for a mode, for the client's selection to begin with. Only the arenas have a defence. */
export function lineUpsIn(player: Player, mapType: pb.MAP_TYPE): ModeLineUps['items'] {
  const types = mapType === MAP_TYPE_ARENA || mapType === MAP_TYPE_PEAK_ARENA ? [DEFEND, ATTACK] : [ATTACK];
  return [
    ...types.map(type => ({ LineUpType: type, LineupIndex: 0, UnitIDs: lineUpIn(player, mapType, type) })),
    ...player.part(ModeLineUps, mapType).items.filter(({ LineupIndex }) => LineupIndex),
  ];
}

export function ensureLineUp(team: Team, ids: readonly number[]): void {
  ensure(ids.length <= team.places && new Set(ids).size === ids.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  for (const id of ids) team.hero(id);
}

/** Checks and stores the line-ups that the player has chosen for a mode. Those of another type stay as they are. */
export function storeLineUps(player: Player, mapType: pb.MAP_TYPE, lineUps: ModeLineUps['items']): void {
  for (const { UnitIDs } of lineUps) ensureLineUp(player.part(Team), UnitIDs);
  const saved = player.part(ModeLineUps, mapType);
  const kept = saved.items.filter(item => !lineUps.some(({ LineUpType }) => LineUpType === item.LineUpType));
  saved.items = [...kept, ...lineUps];
}

/** Checks and stores the only line-up of a mode. */
export function chooseAttackLineUp(player: Player, mapType: pb.MAP_TYPE, ids: readonly number[]): void {
  ensure(ids.length, pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  storeLineUps(player, mapType, [{ LineUpType: ATTACK, LineupIndex: 0, UnitIDs: [...ids] }]);
}

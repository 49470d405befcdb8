import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { rows } from '../tables';

export const isMonster = (category: pb.UNIT_CATEGORY): boolean => category === pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER;
export const rowOf = (category: pb.UNIT_CATEGORY, unitID: number) =>
  isMonster(category)
    ? rows('MonsterAttribute').find(({ UnitID }) => UnitID === unitID)
    : rows('MaterialAttribute').find(({ UnitID }) => UnitID === unitID);

/** Kills of one unit that are booked: those after number `after`, up to number `upTo`. */
export interface Booked {
  after: number;
  upTo: number;
  /** Counts by prop id. */
  drops: Map<number, number>;
}

/** A player's kills and gatherings on the world maps. All by unit id. */
export class Hunt {
  /** Clients number their kills anew from each login. */
  readonly booked = new Map<number, Booked>();
  /** Units that the server brings back: where the last one fell, and when it is there again. */
  readonly deaths = new Map<number, { respawnTime: number; places: Plain<pb.RichStruckDownInfo>[] }>();
  /** Ids of wanderers that are gone. */
  readonly taken = new Set<number>();
}

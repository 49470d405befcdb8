import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { rows } from '../tables';

export const isMonster = (category: pb.UNIT_CATEGORY): boolean => category === pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER;
export const rowOf = (category: pb.UNIT_CATEGORY, unitID: number) =>
  isMonster(category)
    ? rows('MonsterAttribute').find(({ UnitID }) => UnitID === unitID)
    : rows('MaterialAttribute').find(({ UnitID }) => UnitID === unitID);

/** Processed kills of a unit, from number `after` (exclusive) to `upTo` (inclusive). */
export interface Booked {
  after: number;
  upTo: number;
  /** Dropped amounts by item id. */
  drops: Map<number, number>;
}

/** A player's kills and gathered materials on the world maps, by unit id. */
export class Hunt {
  /** The latest processed kills. Cleared at each login, when clients start counting again. */
  readonly booked = new Map<number, Booked>();
  /** Units that the server respawns: where the last ones died, and when the unit returns (Unix seconds). */
  readonly deaths = new Map<number, { respawnTime: number; places: Plain<pb.RichStruckDownInfo>[] }>();
  /** GUIDs of wandering units that were killed or gathered. */
  readonly taken = new Set<number>();
}

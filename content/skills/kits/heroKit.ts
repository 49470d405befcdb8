import type { Book, SkillOptions } from '../Book';
import type { Effect } from '../parts';

/** Converts percent at level 1 to percent at the skill's level. */
export type Scale = (percent: number) => number;

export interface Cast {
  effects: Effect[];
  options?: SkillOptions;
  text: string;
}

export interface Slot<Made> {
  /** The skill's names before and after the awakening. */
  titles: readonly [string, string];
  make(book: Book, scale: Scale): Made;
}

/** A hero's four skills. Numbers in the texts come from the same values as those in the rows. */
export interface HeroKit {
  /** How far away the hero's targets may be, in pixels. */
  reach: number;
  attack(book: Book): Effect[];
  one: Slot<Cast>;
  two: Slot<Cast>;
  passive: Slot<{ id: number; text: string }>;
}

export const MELEE = 60;
export const RANGED = 280;

export const slot = <Made>(title: string, awakened: string, make: Slot<Made>['make']): Slot<Made> => ({ titles: [title, awakened], make });

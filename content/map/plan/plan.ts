import type { GroundName } from '#art/land/ground/grounds';
import type { ThicketName } from '#art/land/ground/tiles';
import type { SceneryName } from '#art/land/scenery/scenery';
import type { Row } from '#content/table';
import type { pb } from '#protocol/pb';
import type { Point, Shape } from './shapes';
import type { Liquid, ThemeName } from './themes';

export interface MapPlan {
  /** The number in the ids of its points and rows. A map without rows needs none. */
  id?: number;
  /** In tiles, without the rim that is laid around it. */
  size: Point;
  theme: ThemeName;
  /** What lies around the land, unless it is the theme's liquid. */
  beyond?: Liquid;
  zones: readonly Zone[];
}

/** A piece of land. Everything around it belongs to its area and place, up to where another zone is nearer. */
export interface Zone {
  area: number;
  place?: number;
  theme?: ThemeName;
  /** Where the zone's own coordinates begin, and how far they reach. The whole map unless said. */
  cell?: { at: Point; size: Point };
  /** Where one can walk. */
  land: readonly Shape[];
  /** Roads through the land, which also make their surroundings walkable. */
  roads?: readonly Shape[];
  /** Bays, rivers and pools of the theme's liquid: they cut the land. */
  water?: readonly Shape[];
  beaches?: readonly Shape[];
  bridges?: readonly Shape[];
  /** Woods or rocks in the midst of the land. */
  thickets?: readonly Shape[];
  /** Fields of something that one can walk through. */
  crops?: readonly (readonly [ThicketName, Shape])[];
  /** Grounds on top of floor and roads. */
  paint?: readonly (readonly [GroundName, ...Shape[]])[];
  /** Other places within the zone, by number. */
  places?: Readonly<Record<number, Shape>>;
  /** The mist over the zone. It covers the whole of it unless it has a shape. */
  mist?: { id: number; shape?: Shape };
  /** How much small scenery lies about, as a share of the usual. */
  scatter?: number;
  things?: readonly Thing[];
}

export interface Marked {
  /** Main tasks whose arrow points here. */
  tasks?: readonly { id: number }[];
}

/** Something that stands in a zone. Without `at` it is put where there is most room. */
export type Thing = Marked &
  (
    | { kind: 'scenery'; name: SceneryName; at: Point; mirrored?: boolean }
    /** With `numbered`, the area's next number follows the name. */
    | { kind: 'point'; name: string; at?: Point; numbered?: boolean; spread?: number }
    | { kind: 'monster' | 'material'; unit: number; count: number; at?: Point; number?: number }
    | { kind: 'function'; type: pb.FUNCTION_UNIT_TYPE; unit: number; look: number; at: Point; terms?: Terms }
  );

/** What it takes to open a function unit, and what that gives. */
export type Terms = Pick<Row<'FunctionUnit'>, 'Cost' | 'MainTaskID' | 'ShowMainTaskID' | 'Rewards'>;

import type { GroundName } from '#art/land/ground/grounds';
import type { ThicketName } from '#art/land/ground/tiles';
import type { SceneryName } from '#art/land/scenery/scenery';
import type { Row } from '#content/table';
import type { pb } from '#protocol/pb';
import type { Point, Shape } from './shapes';
import type { Liquid, ThemeName } from './themes';

export interface MapPlan {
  /** The map's id, which is part of the ids of its points. A map without table rows needs none. */
  id?: number;
  /** The size in tiles, without the rim around the plan. */
  size: Point;
  theme: ThemeName;
  /** The liquid around the land, if it isn't the theme's. */
  beyond?: Liquid;
  zones: readonly Zone[];
}

/** A piece of land. It also owns everything around it, up to where another zone is nearer. */
export interface Zone {
  area: number;
  place?: number;
  theme?: ThemeName;
  /** The origin and size of the zone's own coordinates. The whole map unless said. */
  cell?: { at: Point; size: Point };
  /** Walkable ground. */
  land: readonly Shape[];
  /** Roads through the land. The ground along them is walkable, too. */
  roads?: readonly Shape[];
  /** Bays, rivers and pools of the theme's liquid. They are cut out of the land. */
  water?: readonly Shape[];
  beaches?: readonly Shape[];
  bridges?: readonly Shape[];
  /** Woods or rocks inside the land, which block the way. */
  thickets?: readonly Shape[];
  /** Fields of something that heroes can walk through. */
  crops?: readonly (readonly [ThicketName, Shape])[];
  /** Grounds painted over floor and roads. */
  paint?: readonly (readonly [GroundName, ...Shape[]])[];
  /** Other places within the zone, by number. */
  places?: Readonly<Record<number, Shape>>;
  /** The mist over the zone. It covers the whole of it unless it has a shape. */
  mist?: { id: number; shape?: Shape };
  /** The amount of small scenery, as a share of the usual. */
  scatter?: number;
  things?: readonly Thing[];
}

export interface Marked {
  /** Main tasks whose arrow points at this thing. */
  tasks?: readonly { id: number }[];
}

/** A thing in a zone. Without `at`, it is placed where there is most room. */
export type Thing = Marked &
  (
    | { kind: 'scenery'; name: SceneryName; at: Point; mirrored?: boolean }
    /** With `numbered`, the area's next number follows the name. */
    | { kind: 'point'; name: string; at?: Point; numbered?: boolean; spread?: number }
    | { kind: 'monster' | 'material'; unit: number; count: number; at?: Point; number?: number }
    | { kind: 'function'; type: pb.FUNCTION_UNIT_TYPE; unit: number; look: number; at: Point; terms?: Terms }
  );

/** The price and conditions to open a function unit, and its rewards. */
export type Terms = Pick<Row<'FunctionUnit'>, 'Cost' | 'MainTaskID' | 'ShowMainTaskID' | 'Rewards'>;

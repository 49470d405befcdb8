import type { UnitAnimateName } from '#battle/animation/vocabulary';
import type { Point } from '#engine/node';
import type { pb } from '#protocol/pb';
import type { LocationConst } from '#ui/lists/LocationConst';
import type { Finder } from './noviceTargets';

/** Kinds of steps. `DiaglogSet`, `DiaglogShow`, `DiaglogHide`, `ShowMistyUnit` and `HelpGetNewHero` do nothing. */
export const NoviceStepType = {
  NoviceStep_DiaglogSet: 0,
  NoviceStep_DiaglogShow: 1,
  NoviceStep_DiaglogHide: 2,
  NoviceStep_Diaglog: 3,
  NovcieStep_MaskFinger: 4,
  NoviceStep_JoyStick: 5,
  NoviceStep_MoveCamera: 6,
  NoviceStep_ForcedTeleportation: 7,
  NovcieStep_MoveOprTips: 8,
  NovcieStep_AtkOprTips: 9,
  NovcieStep_HideMonster: 10,
  NovcieStep_ShowMonster: 11,
  NovcieStep_CollisionMonster: 12,
  NoviceStep_ShowMistyUnit: 13,
  NoviceStep_UnitAnimation: 14,
  /** Hides the story panel and the menu. */
  NoviceStep_HideResProgress: 15,
  /** Shows the story panel and the menu. */
  NoviceStep_ShowResProgress: 16,
  NoviceStep_HideOperationView: 17,
  NoviceStep_ShowOperationView: 18,
  NoviceStep_Delay: 19,
  NoviceStep_HelpGetNewHero: 20,
  NoviceStep_ShowArrow: 21,
  NoviceStep_NextMap: 22,
  NoviceStep_HideMainTask: 23,
  NoviceStep_ShowMainTask: 24,
  /** Does the same as `NovcieStep_MaskFinger`: the finger is shown. */
  NoviceStep_ShowWithoutFinger: 25,
  NoviceStep_PauseMapView: 26,
  NoviceStep_ResumeMapView: 27,
} as const;
export type NoviceStepType = (typeof NoviceStepType)[keyof typeof NoviceStepType];

export interface Dialogue {
  readonly content: string;
  /** The hero who speaks. Without one, the guide speaks. */
  readonly heroUnitID?: number;
  readonly toward?: LocationConst;
}
/** The monsters of one unit id at a point of the map. `count` has no effect: the step applies to all of them. */
export type MonsterEntry = readonly [unitID: number, count: number, pointID: number, marksCollision: boolean];

export interface NoviceStep {
  /** Id of the step in views and reports. Steps run in list order, not by id. */
  readonly stepID: number;
  readonly stepType: NoviceStepType;
  readonly diaglog?: Dialogue;
  /** Set if the player may steer the team during the line. Dragging hides the line, and releasing ends the step. */
  readonly canSteer?: true;
  /** Finds the component that provides the node to point at. */
  readonly target?: Finder;
  /** Set if the finger points at a button on the map. If the city view is open, the finger points at the building there. */
  readonly mapButton?: { readonly buildingID?: number };
  /** Step number sent to analytics when the step begins. */
  readonly report?: number;
  /** Seconds to wait. */
  readonly delay?: number;
  readonly monster?: readonly MonsterEntry[];
  readonly joyDir?: { readonly dir: Readonly<Point> };
  /**
   * Direction of the arrow, from 0 to 7. Without it, the arrow points to the building of `buildType`, or else to the map point `unitPoint`.
   */
  readonly arrowDir?: number;
  readonly buildType?: pb.FUNCTION_BUILDING_TYPE;
  readonly unitPoint?: string;
  readonly unitAnimation?: { readonly heroUnitID: number; readonly animateName: UnitAnimateName };
}

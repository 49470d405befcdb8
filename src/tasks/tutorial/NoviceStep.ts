import type { UnitAnimateName } from '#battle/animation/vocabulary';
import type { Point } from '#engine/node';
import type { pb } from '#protocol/pb';
import type { LocationConst } from '#ui/lists/LocationConst';
import type { Finder } from './noviceTargets';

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
  NoviceStep_HideResProgress: 15,
  NoviceStep_ShowResProgress: 16,
  NoviceStep_HideOperationView: 17,
  NoviceStep_ShowOperationView: 18,
  NoviceStep_Delay: 19,
  NoviceStep_HelpGetNewHero: 20,
  NoviceStep_ShowArrow: 21,
  NoviceStep_NextMap: 22,
  NoviceStep_HideMainTask: 23,
  NoviceStep_ShowMainTask: 24,
  NoviceStep_ShowWithoutFinger: 25,
  NoviceStep_PauseMapView: 26,
  NoviceStep_ResumeMapView: 27,
} as const;
export type NoviceStepType = (typeof NoviceStepType)[keyof typeof NoviceStepType];

export interface Dialogue {
  readonly content: string;
  /** The hero who speaks. Without one the guide does. */
  readonly heroUnitID?: number;
  readonly toward?: LocationConst;
}
export type MonsterEntry = readonly [unitID: number, count: number, pointID: number, marksCollision: boolean];

export interface NoviceStep {
  /** The id by which views and reports know the step. Steps run in the order of their list, not of their ids. */
  readonly stepID: number;
  readonly stepType: NoviceStepType;
  readonly diaglog?: Dialogue;
  /** True for a line that asks for a drag. A drag hides it and steers the team, and the step ends when the finger is lifted. */
  readonly isTried?: true;
  /** Finds the component that knows the node for the finger. */
  readonly target?: Finder;
  /** Set if the finger points at a button on the map. While the town's overlay is open, the building's button there takes its place. */
  readonly mapButton?: { readonly buildingID?: number };
  /** The number that analytics is told when the step begins. */
  readonly report?: number;
  /** The length of a pause, in seconds. */
  readonly delay?: number;
  readonly monster?: readonly MonsterEntry[];
  readonly joyDir?: { readonly dir: Readonly<Point> };
  /**
   * The direction of the arrow, from 0 to 7. Without it the arrow points to the building of `buildType`, or else to the point `unitPoint`.
   */
  readonly arrowDir?: number;
  readonly buildType?: pb.FUNCTION_BUILDING_TYPE;
  readonly unitPoint?: string;
  readonly unitAnimation?: { readonly heroUnitID: number; readonly animateName: UnitAnimateName };
}

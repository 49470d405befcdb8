/** Registers the units of world maps that don't fight with the unit factory. */
import { UnitFactory } from '#battle/units/core/UnitFactory';
import { pb } from '#protocol/pb';
import { FunctionBuildingController } from './buildings/FunctionBuildingController';
import { FunctionBuildingUnit } from './buildings/FunctionBuildingUnit';
import { FunctionDeathHeroController, FunctionDeathHeroUnit } from './finds/FunctionDeathHeroUnit';
import { FunctionMistController, FunctionMistUnit } from './finds/FunctionMistUnit';
import { FunctionSpecialMaterialController, FunctionSpecialMaterialUnit } from './finds/FunctionSpecialMaterialUnit';
import { SpecialMaterialAI, SpecialMaterialAttribute, SpecialMaterialController, SpecialMaterialUnit } from './finds/SpecialMaterialUnit';
import { FunctionChestController, FunctionChestUnit } from './functionChests/FunctionChestUnit';
import { FunctionAttribute } from './functions/FunctionAttribute';
import { FunctionController } from './functions/FunctionController';
import { FunctionUnit } from './functions/FunctionUnit';
import { ReviveTimerAttribute, ReviveTimerController, ReviveTimerUnit } from './revive/ReviveTimerUnit';
import { FunctionTeleportationCircleController, FunctionTeleportationCircleUnit } from './teleport/FunctionTeleportationCircleUnit';
import { FunctionTeleportController, FunctionTeleportUnit } from './teleport/FunctionTeleportUnit';

/**
 * Short name for the protocol enum whose values are the keys of the table below.
 */
const Type = pb.FUNCTION_UNIT_TYPE;
/**
 * The registrations below run while this module is being evaluated, so a plain import is enough to
 * make them. It has to be imported before the factory is asked for one of these units.
 */
const factory = UnitFactory.Instance;

/**
 * Each row holds a unit type, its unit class and its controller class. `as const` keeps the rows
 * as tuples; without it, TypeScript would widen them to arrays of a union, and the loop below
 * couldn't tell a type from a class.
 */
const functions = [
  [Type.FUNCTION_UNIT_TYPE_INIT, FunctionUnit, FunctionController],
  [Type.FUNCTION_UNIT_TYPE_BUILDING, FunctionBuildingUnit, FunctionBuildingController],
  [Type.FUNCTION_UNIT_TYPE_MISTY, FunctionMistUnit, FunctionMistController],
  [Type.FUNCTION_UNIT_TYPE_DEATH_HERO, FunctionDeathHeroUnit, FunctionDeathHeroController],
  [Type.FUNCTION_UNIT_TYPE_CHEST, FunctionChestUnit, FunctionChestController],
  [Type.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL, FunctionSpecialMaterialUnit, FunctionSpecialMaterialController],
  [Type.FUNCTION_UNIT_TYPE_TELEPORTATION, FunctionTeleportUnit, FunctionTeleportController],
  [Type.FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE, FunctionTeleportationCircleUnit, FunctionTeleportationCircleController],
] as const;
// The attribute class is the same for each row, so it is added here and not in the table. A new
// function type needs just one more row, unless it wants attributes of its own.
for (const [type, Unit, Controller] of functions) factory.registerFunction(type, { Unit, Attribute: FunctionAttribute, Controller });

// This call takes no type key, so one set of classes serves the whole kind. Unlike the rows above,
// it also names an AI class.
factory.registerSpecialMaterial({
  Unit: SpecialMaterialUnit,
  AI: SpecialMaterialAI,
  Attribute: SpecialMaterialAttribute,
  Controller: SpecialMaterialController,
});
// Keyed by a value of another enum than the table above, so it can't be one of its rows.
factory.registerInformationDisplay(pb.INFO_DISPLAY_UNIT_TYPE.INFO_DISPLAY_UNIT_TYPE_REVIVE_TIMER, {
  Unit: ReviveTimerUnit,
  Attribute: ReviveTimerAttribute,
  Controller: ReviveTimerController,
});

/*
 * Builds two tables that lead from a class name to its instance, one for modules and one for
 * managers and services. `ModuleMap` starts from `gameModules`, drops some names and adds modules
 * that aren't in that table, such as `NoviceModule`. Unlike the lists in `ModuleList`, both tables
 * read `Instance` as soon as this code is loaded, so the classes must be ready by then. The import
 * without names is there for its side effects and runs before the tables are built.
 */
import { Server100Module } from '#activities/server100/Server100Module';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameMapManager } from '#map/GameMapManager';
import { HavocTempleModule } from '#modes/havocTemple/HavocTempleModule';
import { ThreeKingDomsModule } from '#modes/threeKingdoms/ThreeKingDomsModule';
import { GameNetService } from '#net/GameNetService';
import { UserTagModule } from '#player/UserTagModule';
import { VipModule } from '#social/vip/VipModule';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { NoviceModule } from '#tasks/tutorial/NoviceModule';
import { FutureManager } from '#ui/views/FutureManager';
import { HeroBubbleManager } from '#world/bubbles/HeroBubbleManager';
import { gameModules } from './ModuleList';
import './unlistedServices';

/**
 * Asks for less than `GameModule` does, since managers and services needn't know the launch's
 * callbacks.
 */
type WithInstance = { readonly Instance: object };

/**
 * The name is the key in the literal, not the `name` of the class: `{ VipModule }` becomes `{
 * VipModule: VipModule.Instance }`. Renaming an import thus also changes the name by which the
 * instance is found.
 */
const instances = (types: Readonly<Record<string, WithInstance>>): Readonly<Record<string, object>> =>
  Object.fromEntries(Object.entries(types).map(([name, type]) => [name, type.Instance]));

// Leaves out the first six modules, since `DataBridge` never asks for them.
const {
  ElementTowerModule,
  BuffPropModule,
  ExclusiveEquipmentModule,
  ElementFeatureAwakeModule,
  ElementSkillAwakeModule,
  ActivityEnergyForestEntranceModule,
  ...named
} = gameModules;

/** The modules that `DataBridge` finds by name. */
export const ModuleMap = instances({
  ...named,
  NoviceModule,
  HavocTempleModule,
  ThreeKingDomsModule,
  Server100Module,
  VipModule,
  UserTagModule,
});
/**
 * Kept apart from `ModuleMap`, so a name that is listed here isn't found there.
 */
export const ManagerMap = instances({ RewardManager, TaskCenterModule, GameMapManager, GameNetService, HeroBubbleManager, FutureManager });

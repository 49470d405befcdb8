import type { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import type { WorldMapManager } from '#world/WorldMapManager';
import type { BaseMapManager } from './BaseMapManager';
import type { GameMapCamera } from './GameMapCamera';

type ManagerClass<M> = new (mapType: pb.MAP_TYPE, canvas: Node, camera: GameMapCamera) => M;

const modes = new Map<pb.MAP_TYPE, ManagerClass<BaseMapManager>>();
let world: ManagerClass<WorldMapManager> | undefined;

/** Registers the manager class of a mode. A new manager is created each time such a map is entered. */
export function registerMapMode(type: pb.MAP_TYPE, manager: ManagerClass<BaseMapManager>): void {
  modes.set(type, manager);
}
/** Registers the manager class of the world map. It is created once, after the login. */
export function registerWorldMap(manager: ManagerClass<WorldMapManager>): void {
  world = manager;
}

export function createModeManager(type: pb.MAP_TYPE, canvas: Node, camera: GameMapCamera): BaseMapManager {
  const Manager = modes.get(type);
  if (!Manager) throw new Error(`no manager is registered for maps of type ${type}`);
  return new Manager(type, canvas, camera);
}
export function createWorldManager(canvas: Node, camera: GameMapCamera): WorldMapManager {
  if (!world) throw new Error('the manager of the world map is not registered');
  return new world(pb.MAP_TYPE.MAP_TYPE_WORLD, canvas, camera);
}

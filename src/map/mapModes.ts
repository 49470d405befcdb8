import type { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import type { WorldMapManager } from '#world/WorldMapManager';
import type { BaseMapManager } from './BaseMapManager';
import type { GameMapCamera } from './GameMapCamera';

type ManagerClass<M> = new (mapType: pb.MAP_TYPE, canvas: Node, camera: GameMapCamera) => M;

const modes = new Map<pb.MAP_TYPE, ManagerClass<BaseMapManager>>();
let world: ManagerClass<WorldMapManager> | undefined;

/** Registers a mode's manager, whose own file calls this when it loads. Every visit of such a map gets a new manager. */
export function registerMapMode(type: pb.MAP_TYPE, manager: ManagerClass<BaseMapManager>): void {
  modes.set(type, manager);
}
/** Registers the manager of the world map, which is made once, at login. */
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

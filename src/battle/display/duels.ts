import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';

const { MAP_TYPE_ARENA, MAP_TYPE_PEAK_ARENA, MAP_TYPE_TOWER, MAP_TYPE_ELEMENT_TOWER } = pb.MAP_TYPE;
const duels = [MAP_TYPE_ARENA, MAP_TYPE_PEAK_ARENA, MAP_TYPE_TOWER, MAP_TYPE_ELEMENT_TOWER];

/** True on maps where two teams fight each other at close range. */
export const isDuel = (): boolean => duels.some(type => GameMapManager.Instance.checkCurrentMapType(type));

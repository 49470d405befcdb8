/*
 * Builds a glacier hall: firs behind the fight, ice shards in front.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('glacier', ['frostFir', 'iceShards']);

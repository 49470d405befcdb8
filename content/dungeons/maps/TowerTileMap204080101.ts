/*
 * Builds a lava hall, with a red medallion as its inlay.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('lava', ['lavaSpires', 'fireShards'], 'redMedallion');

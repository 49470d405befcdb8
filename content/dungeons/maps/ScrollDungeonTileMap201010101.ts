/*
 * Builds a scroll dungeon's floor from the shared plan, as ruins.
 */
import { dungeonFloor } from '../floorPlans';

export default dungeonFloor('ruins');

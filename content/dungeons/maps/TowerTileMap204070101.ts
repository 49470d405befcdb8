/*
 * Builds a swamp hall: giant caps behind the fight, glowcaps in front.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('swamp', ['giantCaps', 'glowcaps']);

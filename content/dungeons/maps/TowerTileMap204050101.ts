/*
 * Builds a highland hall: menhirs behind the fight, mossy rocks in front.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('highland', ['menhir', 'mossRock']);

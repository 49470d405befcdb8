/*
 * Builds a cave hall: amethysts behind the fight, glowcaps in front.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('cave', ['amethyst', 'glowcaps']);

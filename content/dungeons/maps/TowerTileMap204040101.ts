/*
 * Builds a second temple hall, told apart by menhirs and amethysts.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('temple', ['menhir', 'amethyst']);

/*
 * Builds a temple hall, where `room` supplies inlay and braziers.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('temple', ['knightStatue', 'redFlag']);

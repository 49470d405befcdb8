/*
 * Builds a graveyard hall, with a red medallion replacing the blue default.
 */
import { towerFloor } from '../floorPlans';

export default towerFloor('graveyard', ['column', 'redFlag'], 'redMedallion');

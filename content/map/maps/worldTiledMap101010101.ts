/*
 * Provides the treasure cave's map data as the default export.
 */
import { treasureCave } from '../world/worldMaps';

export default treasureCave.data;

/*
 * Provides the northland's map data as the default export.
 */
import { northland } from '../world/worldMaps';

export default northland.data;

/*
 * Provides the homeland's map data as the default export.
 */
import { homeland } from '../world/worldMaps';

export default homeland.data;

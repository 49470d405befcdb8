/*
 * Provides the far land's map data as the default export.
 */
import { farLand } from '../world/worldMaps';

export default farLand.data;

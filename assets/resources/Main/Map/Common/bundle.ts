/*
 * Offers the map view's function, loaded eagerly, as a folder of prefabs.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';

export default prefabFolder(import.meta.glob('./MapView.ts', { eager: true }));

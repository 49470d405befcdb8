/*
 * Collects the prefab modules eagerly, leaving tests out, and registers the pictures.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import './pictures';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

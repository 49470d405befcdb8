/*
 * Exports this folder's prefabs, leaving out tests, all loaded at once.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

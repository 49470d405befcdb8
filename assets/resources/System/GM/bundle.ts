/*
 * Loads the prefab modules of this folder eagerly, leaving out tests, and answers paths under
 * Prefabs/ItemView from the itemViews table, by name.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import type { GMItemViewName } from '#tools/panel/GMPageConfig';
import { itemViews } from './itemViews';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/ItemView/{name}': ({ name }) => itemViews[name as GMItemViewName],
});

/*
 * Joins the prefab files with buttons and openings built by name; a button wins over an opening.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { buttons } from './buttons';
import { openings } from './openings';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/{name}': ({ name }) => buttons[name] ?? openings[name],
});

/*
 * Collects the prefabs below this folder and answers component paths from a table, where an
 * unknown name gives undefined.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { widgetParts } from './widgetParts';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/Single/Component/{name}': ({ name }) => widgetParts[name],
  'Prefabs/Single/Component/{kind}/{name}': ({ kind, name }) => widgetParts[`${kind}/${name}`],
});

import { prefabFolder } from '#engine/assets/prefabFolder';
// Items show pictures of all kinds.
import '#art/folders/all';
import { widgetParts } from './widgetParts';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/Single/Component/{name}': ({ name }) => widgetParts[name],
  'Prefabs/Single/Component/{kind}/{name}': ({ kind, name }) => widgetParts[`${kind}/${name}`],
});

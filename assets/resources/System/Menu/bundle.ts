import { prefabFolder } from '#engine/assets/prefabFolder';
// Entries and currencies show pictures of all kinds.
import '#art/folders/all';
import { activityEntry } from './activityEntries';
import { entries } from './entries';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  // Until a feature brings a prefab of its own.
  'Prefabs/{name}': ({ name }) => entries[name],
  'Activity/{folder}/Prefabs/{id}/ActMenuIconView': ({ folder }) => activityEntry(folder),
});

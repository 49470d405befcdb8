import { prefabFolder } from '#engine/assets/prefabFolder';
// Entries and currencies show pictures of all kinds.
import '#art/folders/all';
import { activityEntry } from './activityEntries';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Activity/{folder}/Prefabs/{id}/ActMenuIconView': ({ folder }) => activityEntry(folder),
});

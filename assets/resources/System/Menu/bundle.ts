import { prefabFolder } from '#engine/assets/prefabFolder';
// Entries and currencies show pictures of all kinds.
import '#art/folders/all';
import plainActivity from './Prefabs/ConstMenuIconView';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  // Kinds that belong in the new server's hub have no icon of their own.
  'Activity/{folder}/Prefabs/{id}/ActMenuIconView': () => plainActivity,
});

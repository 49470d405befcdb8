import { prefabFolder } from '#engine/assets/prefabFolder';
// Entries and currencies show pictures of all kinds.
import '#art/folders/all';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

import { prefabFolder } from '#engine/assets/prefabFolder';
// Rewards and messages show pictures of all kinds.
import '#art/folders/all';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

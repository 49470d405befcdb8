import { prefabFolder } from '#engine/assets/prefabFolder';

// This is a chunk of its own, since the common prefabs are loaded before the items are.
export default prefabFolder(import.meta.glob('./RewardToastItem.ts', { eager: true }));

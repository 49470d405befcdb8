import { prefabFolder } from '#engine/assets/prefabFolder';

// A chunk of its own: the common prefabs are there before the items are.
export default prefabFolder(import.meta.glob('./RewardToastItem.ts', { eager: true }));

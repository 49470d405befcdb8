/*
 * Gathers the common prefabs without tests and `TipView`, and looks effects up by name.
 */
import { prefabFolder } from '#engine/assets/prefabFolder';
import { effects } from './effects';

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts', '!./Prefabs/TipView/**'], { eager: true }), {
  'Prefabs/Effect/{name}': ({ name }) => effects[name],
});

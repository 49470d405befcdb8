/*
 * Registers the nest's backdrop as a picture when the module loads, and exports the folder's
 * prefabs plus a name pattern that builds the boss of a numbered dragon.
 */
import { backdropPicture } from '#art/scenes/scenes';
import { themes } from '#art/scenes/themes';
import { dragons } from '#content/dragonNest/levels';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { registerPictures } from '#engine/picture';
import { lobbyBoss } from '#kit/bosses';

registerPictures('System/DragonNest/Textures', () => backdropPicture(themes.dragonNest));

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }), {
  'Prefabs/bgSpine{type}': ({ type }) => {
    // Names count from 1 and the list from 0, so `bgSpine3` reads `dragons[2]`. A number outside
    // the list gives undefined instead of a builder.
    const dragon = dragons[Number(type) - 1];
    return dragon && (() => lobbyBoss(dragon.monster, 88));
  },
});

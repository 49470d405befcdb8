/*
 * Supplies the handbook's textures by drawing them from their names, and exports its prefabs. The
 * drawing function is registered when the module loads.
 */
import { plaque, shadeOf } from '#art/folders/heroes';
import { numberIn } from '#art/folders/members';
import { icon } from '#art/icons/icon';
import { bannerPicture } from '#art/scenes/scenes';
import { theme } from '#art/scenes/themes';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { registerPictures } from '#engine/picture';

/**
 * The order matters: the number in a texture's name selects the row, counting from 1. Each row
 * holds an emblem and a banner look.
 */
const faces = [
  [icon('visored-helm', 'gold'), theme('hall', '#3c64c8', 'knight', 'flag')],
  [icon('wolf-head', 'silver'), theme('forest', '#4c9c48', 'wolf', 'coins')],
  [icon('broadsword', 'steel'), theme('volcano', '#c8501c', 'miner', 'anvil')],
  [icon('spell-book', 'purple'), theme('night', '#7c3cd0', 'priest', 'gems')],
] as const;

registerPictures('System/Illustrated/Textures', name => {
  if (name.startsWith('illustrated_pinzhi_')) return plaque(shadeOf(name), '#1a1020');
  // A name with 2 takes the row at index 1, and a name without a number takes the first. A number
  // above 4 needs a new row, since destructuring `undefined` throws. The suffix `_a` selects the
  // emblem.
  const [emblem, look] = faces[(numberIn(name) ?? 1) - 1];
  return name.endsWith('_a') ? emblem : bannerPicture(look);
});

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

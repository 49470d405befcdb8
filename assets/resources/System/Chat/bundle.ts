/*
 * Registers the drawn pictures of the chat bubbles and their tails, then exports the prefabs of
 * this folder. The registering runs when the module is loaded, so the pictures are known before a
 * chat prefab is built from this bundle.
 */
import { polygon } from '#art/brush/pen';
import { ui } from '#art/ui/ui';
import { prefabFolder } from '#engine/assets/prefabFolder';
import type { Drawing } from '#engine/picture';
import { registerPictures } from '#engine/picture';
import { shade } from '#kit/theme';

/** The tail of a speech bubble, which points to the left. */
const tail = ([fill]: readonly string[]): Drawing => ({
  width: 12,
  height: 18,
  // At 12 by 18 the corners are (12, 0), (0, 9) and (12, 18): the tip is on the left and the flat
  // side meets the bubble.
  draw: (c, width, height) => polygon(c, [width, 0, 0, height / 2, width, height], { fill }),
});
const pictures = { '03_1': ui.card, '03_2': tail(shade.card), '04_1': ui.cardOwn, '04_2': tail(shade.cardOwn) };
for (const [name, picture] of Object.entries(pictures)) registerPictures(`System/Chat/Textures/panel_tips_${name}`, () => picture);

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

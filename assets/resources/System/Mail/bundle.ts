/*
 * Registers the mail's icons and two card backgrounds under texture paths, then exports the folder
 * of mail prefabs. The pictures are registered as this module runs, before its default export is
 * evaluated.
 */
import { icon } from '#art/icons/icon';
import { ui } from '#art/ui/ui';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { registerPictures } from '#engine/picture';

const icons = {
  mail_icon_01: icon('envelope', 'amber'),
  mail_icon_01_2: icon('papers', 'gray'),
  mail_icon_02: icon('present', 'red'),
  mail_icon_02_2: icon('open-treasure-chest', 'gray'),
};
// Each callback returns the icon built above, not a new one.
for (const [name, picture] of Object.entries(icons)) registerPictures(`System/Mail/Textures/${name}`, () => picture);
registerPictures('Common/Textures/UI/panel_bg_03_02_gr2', () => ui.card);
registerPictures('Common/Textures/UI/panel_bg_03_03_gr2', () => ui.cardGrey);

export default prefabFolder(import.meta.glob(['./Prefabs/**/*.ts', '!**/*.test.ts'], { eager: true }));

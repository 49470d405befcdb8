import type { PrefabFunction } from '#engine/assets/prefab';
import type { Picture } from '#kit/node';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { FormMenuIconView } from '#ui/menu/icons/FormMenuIconView';
import { entry } from './entry';

const opens =
  (formName: ViewFormName | undefined, text: string, picture: Picture, redDotId = 0, disc?: Picture): PrefabFunction =>
  () =>
    entry(FormMenuIconView, [picture, text, disc], { formName, redDotId });

/** Stand-ins for entries whose features aren't built. Who builds one puts its prefab into `Prefabs/` and takes its line away here. */
export const entries: Readonly<Record<string, PrefabFunction | undefined>> = {
  IllustratedMenuIconView: opens('IllustratedPopupView', '图鉴', 'icon/spell-book/purple', RedDotEnum.RED_DOT_TYPE_ILLUSTRATED),
};

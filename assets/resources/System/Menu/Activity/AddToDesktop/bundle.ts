import { prefabFolder } from '../../../../../../src/engine/assets/prefabFolder';
import { AddToDesktopMenuIconView } from '../../../../../../src/platform/entries/entryIcons';
import '../../../../art/folders/all';
import { entry } from '../../entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(AddToDesktopMenuIconView, ['icon/phone/blue', '到桌面', 'discRed'], {}) },
);

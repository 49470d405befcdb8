/*
 * Provides the piggy bank's menu entry. The path's id has no influence on picture, caption or
 * view.
 */
import { PiggyBankMenuIconView } from '#activities/packs/piggyBank/PiggyBankMenuIconView';
import { prefabFolder } from '#engine/assets/prefabFolder';
import { entry } from '#resources/System/Menu/entry';

export default prefabFolder(
  {},
  { 'Prefabs/{id}/ActMenuIconView': () => () => entry(PiggyBankMenuIconView, ['icon/piggy-bank/gold', '金猪', 'discRed'], {}) },
);

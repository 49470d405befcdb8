/*
 * Builds the menu entry 营地, an amber fire on the default disc.
 */
import { CampingMenuIconView } from '#ui/menu/icons/CampingMenuIconView';
import { entry } from '../entry';

export default () => entry(CampingMenuIconView, ['icon/fire/amber', '营地'], {});

/*
 * Builds the menu entry 公会, a golden griffin on the default disc.
 */
import { GuildMenuIconView } from '#modes/guild/city/GuildMenuIconView';
import { entry } from '../entry';

export default () => entry(GuildMenuIconView, ['icon/griffin-symbol/gold', '公会'], {});

/*
 * Builds the menu entry 设置, a silver cog with its name below.
 */
import { SettingMenuIconView } from '#social/settings/SettingMenuIconView';
import { entry } from '../entry';

export default () => entry(SettingMenuIconView, ['icon/cog/silver', '设置'], {});

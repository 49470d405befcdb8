/*
 * Registers the player's views as popups under one prefab folder.
 */
import { forms, popup } from '../forms';

export default {
  ...forms('System/User/Prefabs', {
    UserCenterView: popup,
    UserTitleView: popup,
    EditNameView: popup,
    SettingPanelView: popup,
  }),
};

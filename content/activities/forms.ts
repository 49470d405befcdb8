/*
 * Registers the views of two activity folders and sets for each whether it is a page or a popup.
 */
import { forms, page, popup } from '../forms';

export default {
  ...forms('Activity/Center/Prefabs', {
    ActivityCenterMainView: page,
    WelfareCenterMainView: page,
    Server100PlayHelpView: popup,
    Server100PlayPreviewView: popup,
    ActivityOfficialGuideView: popup,
  }),
  ...forms('Activity/ActivityRank/Prefabs', { ActivityRankMainView: page, RushRankView: page }),
};

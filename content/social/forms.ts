/*
 * Merges the social windows of four prefab folders, for chat, mail, rank and community, into one
 * record and marks each view as a page, a popup or dismissible.
 */
import { dismissible, forms, page, popup } from '../forms';

export default {
  ...forms('System/Chat/Prefabs', { ChatPopupView: popup }),
  ...forms('System/Mail/Prefabs', { MailView: popup, MailContentView: dismissible }),
  ...forms('System/Rank/Prefabs', {
    RankMainView: page,
    RankRewardView: popup,
    CommonRankRewardView: dismissible,
  }),
  ...forms('System/Community/Prefabs', {
    CommunityView: popup,
    NativeCommunityView: popup,
    NativeVipView: dismissible,
    FansGroupView: popup,
    FollowAwemeView: dismissible,
    FeedbackView: popup,
  }),
};

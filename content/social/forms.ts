import { forms, page, popup } from '../forms';

export default {
  ...forms('System/Chat/Prefabs', { ChatPopupView: popup }),
  ...forms('System/Mail/Prefabs', { MailView: popup, MailContentView: { ...popup, clickEmptyEnabled: true } }),
  ...forms('System/Rank/Prefabs', {
    RankMainView: page,
    RankRewardView: popup,
    CommonRankRewardView: { ...popup, clickEmptyEnabled: true },
  }),
  ...forms('System/Community/Prefabs', {
    CommunityView: popup,
    NativeCommunityView: popup,
    NativeVipView: { ...popup, clickEmptyEnabled: true },
    FansGroupView: popup,
    FollowAwemeView: { ...popup, clickEmptyEnabled: true },
    FeedbackView: popup,
  }),
};

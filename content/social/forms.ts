import { forms, page, popup } from '../forms';

export default {
  ...forms('System/Guild/Prefabs', {
    // Lies below every other pop-up, and goes when all of them are closed.
    GuildCityView: { sibling: 0 },
    GuildHallView: page,
    GuildHallMemberView: popup,
    GuildSearchView: page,
    GuildCreateView: popup,
    GuildDetailView: popup,
    GuildManageView: popup,
    GuildAppointView: popup,
    GuildChangeNameView: popup,
    GuildEditNameView: popup,
    GuildEditNoticeView: popup,
    GuildEmblemView: popup,
    GuildPrivilegeView: popup,
    GuildLevelUpgradedView: popup,
    GuildUpgradeDonateView: popup,
    GuildUpgradeTaskView: popup,
  }),
  ...forms('System/Chat/Prefabs', { ChatPopupView: popup }),
  ...forms('System/Mail/Prefabs', { MailView: popup, MailContentView: { ...popup, clickEmptyEnabled: true } }),
  ...forms('System/Rank/Prefabs', { RankMainView: page, RankRewardView: popup, CommonRankRewardView: popup }),
  ...forms('System/Community/Prefabs', {
    CommunityView: popup,
    NativeCommunityView: popup,
    NativeVipView: { ...popup, clickEmptyEnabled: true },
    FansGroupView: popup,
    FollowAwemeView: { ...popup, clickEmptyEnabled: true },
    FeedbackView: popup,
  }),
};

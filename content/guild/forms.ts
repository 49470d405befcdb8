import { dismissible, forms, page, popup } from '../forms';

export default forms('System/Guild/Prefabs', {
  // Lies below every other pop-up, and goes when all of them are closed.
  GuildCityView: { sibling: 0 },
  GuildHallView: page,
  GuildHallMemberView: dismissible,
  GuildSearchView: page,
  GuildCreateView: dismissible,
  GuildDetailView: popup,
  GuildManageView: dismissible,
  GuildAppointView: popup,
  GuildChangeNameView: popup,
  GuildEditNameView: popup,
  GuildEditNoticeView: popup,
  GuildEmblemView: dismissible,
  GuildPrivilegeView: dismissible,
  GuildLevelUpgradedView: dismissible,
  GuildUpgradeDonateView: dismissible,
  GuildUpgradeTaskView: dismissible,
});

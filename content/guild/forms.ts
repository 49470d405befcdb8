import { forms, page, popup } from '../forms';

const closesBeside = { ...popup, clickEmptyEnabled: true };

export default forms('System/Guild/Prefabs', {
  // Lies below every other pop-up, and goes when all of them are closed.
  GuildCityView: { sibling: 0 },
  GuildHallView: page,
  GuildHallMemberView: closesBeside,
  GuildSearchView: page,
  GuildCreateView: closesBeside,
  GuildDetailView: popup,
  GuildManageView: closesBeside,
  GuildAppointView: popup,
  GuildChangeNameView: popup,
  GuildEditNameView: popup,
  GuildEditNoticeView: popup,
  GuildEmblemView: closesBeside,
  GuildPrivilegeView: closesBeside,
  GuildLevelUpgradedView: closesBeside,
  GuildUpgradeDonateView: closesBeside,
  GuildUpgradeTaskView: closesBeside,
});

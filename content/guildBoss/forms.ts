import { forms, hud, page, popup } from '../forms';

export default forms('System/Guild/Prefabs/Boss', {
  GuildBossPlayMainView: page,
  GuildBossBattleMainView: hud,
  GuildBossBattleWinView: popup,
  GuildBossAddBuffView: { ...popup, clickEmptyEnabled: true },
  GuildBossRewardMainView: { ...popup, clickEmptyEnabled: true },
  GuildBossRankMainView: page,
  GuildBossRankDamageView: popup,
  GuildBossMyselfDetailView: popup,
});

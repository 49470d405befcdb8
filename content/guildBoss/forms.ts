/*
 * Registers the views of the guild boss under their prefab folder, each with the way it is shown.
 */
import { dismissible, forms, hud, page, popup } from '../forms';

export default forms('System/Guild/Prefabs/Boss', {
  GuildBossPlayMainView: page,
  GuildBossBattleMainView: hud,
  GuildBossBattleWinView: popup,
  GuildBossAddBuffView: dismissible,
  GuildBossRewardMainView: dismissible,
  GuildBossRankMainView: page,
  GuildBossRankDamageView: popup,
  GuildBossMyselfDetailView: popup,
});

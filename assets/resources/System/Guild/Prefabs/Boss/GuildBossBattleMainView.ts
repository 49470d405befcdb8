/*
 * Builds the boss battle HUD and attaches the battle view to it with its parts.
 */
import { bossHud } from '#kit/bosses';
import { attach } from '#kit/node';
import { GuildBossBattleMainView } from '#modes/guild/boss/fight/GuildBossBattleMainView';

export default () => {
  const { root, parts } = bossHud();
  return attach(root, GuildBossBattleMainView, parts);
};

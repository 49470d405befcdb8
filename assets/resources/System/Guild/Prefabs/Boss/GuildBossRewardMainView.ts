/*
 * Builds the boss reward popup with three tabs over a panel. The panel is created empty at a fixed
 * height and goes to the view along with the tab group.
 */
import { languages } from '#framework/text/languages';
import { popup, tabbed } from '#kit/frames';
import { node } from '#kit/node';
import { tabs } from '#kit/tabs';
import { GuildBossRewardMainView } from '#modes/guild/boss/rewards/GuildBossRewardMainView';
import { view } from '#resources/Common/view';

export default () => {
  // The keys are composed at run time and run from guild_boss_reward_tab_title1 to
  // guild_boss_reward_tab_title3.
  const choices = tabs([1, 2, 3].map(n => languages[`guild_boss_reward_tab_title${n}`]));
  const panelNode = node({ h: 640 });
  const frame = popup('首领奖励', { theme: 'guildBoss', motto: '讨伐战利品' }, [tabbed(choices, { grow: 0 }, [panelNode])]);
  return view(frame, GuildBossRewardMainView, { tabs: choices.group, panelNode });
};

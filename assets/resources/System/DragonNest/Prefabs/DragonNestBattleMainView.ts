/*
 * Extends the common boss display with a block of enemy attributes. The same block is placed in
 * the display and bound to the view as `enemyAttrs`.
 */
import { languages } from '#framework/text/languages';
import { bossHud } from '#kit/bosses';
import { enemyAttrs } from '#kit/lobby';
import { attach } from '#kit/node';
import { DragonNestBattleMainView } from '#modes/dragonNest/DragonNestBattleMainView';

export default () => {
  const bonuses = enemyAttrs(languages.dragon_nest_enemy_attr_tip, { self: 'start' });
  const { root, parts } = bossHud([bonuses]);
  return attach(root, DragonNestBattleMainView, { ...parts, enemyAttrs: bonuses });
};

/*
 * Fills the common boss result with two lines, this battle's damage and the best record. Each has
 * its own `nestRecord`, since one node cannot stand in two places.
 */
import { bossResult, resultLine } from '#kit/bosses';
import { attach } from '#kit/node';
import { letters } from '#kit/theme';
import { DragonNestBattleWinView } from '#modes/dragonNest/DragonNestBattleWinView';
import { nestRecord } from '../records';

export default () => {
  const currentRecord = nestRecord();
  const bestRecord = nestRecord();
  const { root, parts } = bossResult([
    resultLine('icon/crossed-swords/gold', '本次伤害', [currentRecord]),
    resultLine('icon/laurels-trophy/gold', '最高纪录', [bestRecord]),
  ]);
  return attach(root, DragonNestBattleWinView, { ...parts, currentRecord, bestRecord, slainLook: letters.gold });
};

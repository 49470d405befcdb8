/*
 * Builds the result panel of a boss battle from four lines, each an icon, a caption and a gold
 * label. The labels start empty and go to the view by name.
 */
import { bossResult, resultLine } from '#kit/bosses';
import { attach } from '#kit/node';
import { goodsFrame, label } from '#kit/show';
import { GuildBossBattleWinView } from '#modes/guild/boss/fight/GuildBossBattleWinView';
import { pb } from '#protocol/pb';

/**
 * A function and not one shared label, because each line needs a node of its own.
 */
const value = () => label('', { look: 'rim', size: 28, colour: 'gold' });

export default () => {
  const values = { curDamageText: value(), totalDamageText: value(), rewardRateText: value(), scoreText: value() };
  const { root, parts } = bossResult([
    resultLine('icon/crossed-swords/gold', '本次伤害', [values.curDamageText]),
    resultLine('icon/laurels-trophy/gold', '赛季累计伤害', [values.totalDamageText]),
    resultLine('icon/present/gold', '奖励倍率', [values.rewardRateText]),
    resultLine(goodsFrame(pb.PROP_ID.PROP_ID_GUILD_BOSS_CHALLENGE_SCORE), '首领积分', [values.scoreText]),
  ]);
  return attach(root, GuildBossBattleWinView, { ...parts, ...values });
};

/*
 * Builds the player ranking's reward tab through rankRewards, giving its record, caption and hint.
 */
import { rankRewards } from './rankRewards';

export default () => rankRewards('SelfRankRewardData', '我的排名', '赛季结算时，按个人累计伤害的排名通过邮件发放');

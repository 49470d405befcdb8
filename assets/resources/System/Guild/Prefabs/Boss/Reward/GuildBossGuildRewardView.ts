/*
 * Builds the guild ranking's reward tab through rankRewards, giving its record, caption and hint.
 */
import { rankRewards } from './rankRewards';

export default () => rankRewards('GuildRankRewardData', '公会排名', '赛季结算时，参与过挑战的成员都会收到邮件');

import { privacyPolicy, userAgreement } from './legal';

/** Words that names and notices of the sample game may not contain. */
const blockedWords = ['外挂', '代练', '私服', '刷钻', '官方客服', '系统管理员', '游戏管理员', '免费领钻', '账号交易', '加群领奖'];

export default {
  Pingbi: { result: blockedWords.join(',') },
  'privacy_policy.text': privacyPolicy,
  'user_agreement.text': userAgreement,
};

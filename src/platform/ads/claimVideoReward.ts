import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { AdManager } from './RewardedVideos';

/** Claims and shows the reward of a watched video. Resolves to true if the server has answered the claim. */
export async function claimVideoReward(scene: pb.AD_SCENE, closeCallback?: () => void): Promise<boolean> {
  const reply = await AdManager.Instance.requestAdReward(scene);
  const code = reply?.Head?.Code;
  if (!reply || (code !== 0 && code !== pb.ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION)) return false;
  AdManager.Instance.updateAdInfo(reply.AdInfo);
  services.RewardManager.onProcessRewards(reply.Reward, { title: languages.function_chest_ad_reward_title, closeCallback });
  return true;
}

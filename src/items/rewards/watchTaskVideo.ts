import { languages } from '#framework/text/languages';
import { AdManager } from '#platform/ads/AdManager';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { ADVERT_STEP_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { RewardManager } from './RewardManager';

const { AD_SCENE_TASK } = pb.AD_SCENE;

/** Plays the video that a task asks for and shows its reward. True when the server has heard of it. */
export async function watchTaskVideo(): Promise<boolean> {
  const ad = AdManager.Instance.getAdInstance(AD_SCENE_TASK);
  if (!ad) return false;
  const report = (step: number): void => AnalyticsService.Instance.onAdvertReport(ad.getReportSceneType(), step);
  report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2);
  if (!(await ad.play())) return false;
  report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4);
  const reply = await AdManager.Instance.requestAdReward(AD_SCENE_TASK);
  const code = reply?.Head?.Code;
  if (!reply || (code !== 0 && code !== pb.ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION)) return false;
  ad.updateAdInfo(reply.AdInfo);
  RewardManager.Instance.onProcessRewards(reply.Reward, { title: languages.function_chest_ad_reward_title });
  return true;
}

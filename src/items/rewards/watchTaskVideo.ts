import { AdManager } from '#platform/ads/AdManager';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { ADVERT_STEP_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { claimVideoReward } from './claimVideoReward';

const { AD_SCENE_TASK } = pb.AD_SCENE;

/** Plays the video that a task asks for and shows its reward. True when the server has heard of it. */
export async function watchTaskVideo(): Promise<boolean> {
  const ad = AdManager.Instance.getAdInstance(AD_SCENE_TASK);
  if (!ad) return false;
  const report = (step: number): void => AnalyticsService.Instance.onAdvertReport(ad.getReportSceneType(), step);
  report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2);
  if (!(await ad.play())) return false;
  report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4);
  return claimVideoReward(AD_SCENE_TASK);
}

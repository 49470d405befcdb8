import { AdManager } from '#platform/ads/AdManager';
import { claimVideoReward } from '#platform/ads/claimVideoReward';
import { pb } from '#protocol/pb';

const { AD_SCENE_TASK } = pb.AD_SCENE;

/** Plays the video that a task asks for and shows its reward. True when the server has heard of it. */
export async function watchTaskVideo(): Promise<boolean> {
  const isWatched = await AdManager.Instance.getAdInstance(AD_SCENE_TASK)?.watch();
  return !!isWatched && claimVideoReward(AD_SCENE_TASK);
}

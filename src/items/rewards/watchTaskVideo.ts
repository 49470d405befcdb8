import { claimVideoReward } from '#platform/ads/claimVideoReward';
import { AdManager } from '#platform/ads/RewardedVideos';
import { pb } from '#protocol/pb';

const { AD_SCENE_TASK } = pb.AD_SCENE;

/** Plays the video for a task, then claims its reward. True if the server has confirmed it. */
export async function watchTaskVideo(): Promise<boolean> {
  const isWatched = await AdManager.Instance.getAdInstance(AD_SCENE_TASK)?.watch();
  return !!isWatched && claimVideoReward(AD_SCENE_TASK);
}

import { claimVideoReward } from '#platform/ads/claimVideoReward';
import { VideoOffer } from '#platform/ads/VideoOffer';
import { pb } from '#protocol/pb';

const { AD_SCENE_TASK } = pb.AD_SCENE;

/** Plays the video for a task, unless a privilege replaces it, then claims its reward. True if the server has confirmed it. */
export async function watchTaskVideo(): Promise<boolean> {
  return (await new VideoOffer(AD_SCENE_TASK).watch()) && claimVideoReward(AD_SCENE_TASK);
}

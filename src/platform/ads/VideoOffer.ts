import type { pb } from '#protocol/pb';
import type { AdInstance } from './AdInstance';
import { AdManager } from './RewardedVideos';

/** A rewarded video offered by a window. With a privilege, the player gets the reward without the video. */
export class VideoOffer {
  private readonly scene: pb.AD_SCENE;

  constructor(scene: pb.AD_SCENE) {
    this.scene = scene;
  }

  get canSkipVideo(): boolean {
    return !!this.video?.canSkipVideo();
  }
  /** Whether the reward can be had now, with or without the video. */
  get isReady(): boolean {
    return !!this.video?.canWatchAd() || this.canSkipVideo;
  }
  /** Returns whether to show the button, and reports the offer to analytics. If `mayWatch` is false, only the privilege counts. */
  tryOffer(mayWatch = true): boolean {
    return (mayWatch && this.video?.tryOffer()) || this.canSkipVideo;
  }
  /** Plays the video, unless a privilege replaces it. Resolves to true if the player has earned the reward. */
  async watch(): Promise<boolean> {
    return this.canSkipVideo || !!(await this.video?.watch());
  }

  /** Looked up for each use, since `AdManager` replaces the instances whenever it fetches the limits. */
  private get video(): AdInstance | undefined {
    return AdManager.Instance.getAdInstance(this.scene);
  }
}

import type { pb } from '#protocol/pb';
import type { AdInstance } from './AdInstance';
import { AdManager } from './AdManager';

/** A video that a window offers beside its other way, and that a privilege spares. */
export class VideoOffer {
  private readonly scene: pb.AD_SCENE;

  constructor(scene: pb.AD_SCENE) {
    this.scene = scene;
  }

  get isSpared(): boolean {
    return !!this.video?.isSpared();
  }
  /** True if the button is to be shown. Without `mayWatch` only the privilege shows it. */
  offer(mayWatch = true): boolean {
    return (mayWatch && this.video?.offer()) || this.isSpared;
  }
  /** Plays the video, unless a privilege spares it. True if the player has earned what it offers. */
  async watch(): Promise<boolean> {
    return this.isSpared || !!(await this.video?.watch());
  }

  /** Asked for each time: a new day brings new instances. */
  private get video(): AdInstance | undefined {
    return AdManager.Instance.getAdInstance(this.scene);
  }
}

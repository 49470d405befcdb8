import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { ADVERT_STEP_TYPE } from '../analytics/AnalyticsServiceEnum';
import type { AdInstance } from './AdInstance';
import { AdManager } from './AdManager';

/** A video that a window offers beside its other way, with the reports of its steps. A privilege spares the watching, not the limits. */
export class VideoOffer {
  private readonly video: AdInstance | undefined;

  constructor(scene: pb.AD_SCENE) {
    this.video = AdManager.Instance.getAdInstance(scene);
  }

  get isSpared(): boolean {
    return !!services.PrivilegeModule.tryActivePrivilege(pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_NO_AD) && !!this.video?.isMeetAdCondition();
  }
  /** Whether its button is to be shown. Without `mayWatch` only the privilege shows it. */
  offer(mayWatch = true): boolean {
    const canWatch = mayWatch && !!this.video?.canWatchAd();
    if (canWatch) this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_1);
    return canWatch || this.isSpared;
  }
  /** Whether the player has earned what it offers. */
  async watch(): Promise<boolean> {
    if (this.isSpared) return true;
    this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2);
    const isWatched = !!(await this.video?.play());
    if (isWatched) this.report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4);
    return isWatched;
  }

  private report(step: number): void {
    AnalyticsService.Instance.onAdvertReport(this.video?.getReportSceneType() ?? 0, step);
  }
}

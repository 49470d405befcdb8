import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';

/** Stand-in until the players' community has rewards. */
export class CommunityModule extends BaseActivityModule<CommunityModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}

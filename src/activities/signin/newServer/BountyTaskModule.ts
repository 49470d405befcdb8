import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';

/** Stand-in until new servers have tasks of their own. */
export class BountyTaskModule extends BaseActivityModule<BountyTaskModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}

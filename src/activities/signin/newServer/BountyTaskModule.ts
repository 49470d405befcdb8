import { BaseActivityData } from '../../core/BaseActivityData';
import { BaseActivityModule } from '../../core/BaseActivityModule';

/** Stand-in until new servers have tasks of their own. */
export class BountyTaskModule extends BaseActivityModule<BountyTaskModule>() {
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
}

import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { pb } from '#protocol/pb';
import { PubModule } from './PubModule';

export class PubUpActivityData extends BaseActivityData {}

/** Creates a base class for the activity of a rate-up pool. The pool's board is kept by `PubModule`. */
export function PubUpActivityModule<T>() {
  return class extends BaseActivityModule<T>() {
    readonly record = new PubUpActivityData();

    override get Data(): PubUpActivityData {
      return this.record;
    }
    override getActivityDetailReq(): Promise<pb.HeroPubInfo | null> {
      return PubModule.Instance.reqPubInfo(this.Data.scheduleID);
    }
  };
}

export class PubUpActivity1Module extends PubUpActivityModule<PubUpActivity1Module>() {}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP, PubUpActivity1Module);

// Further modules for pools that run at the same time, since each needs an activity type of its own.
export class PubUpActivity2Module extends PubUpActivityModule<PubUpActivity2Module>() {}
export class PubUpActivity3Module extends PubUpActivityModule<PubUpActivity3Module>() {}
export class PubUpActivity4Module extends PubUpActivityModule<PubUpActivity4Module>() {}
export class PubUpActivity5Module extends PubUpActivityModule<PubUpActivity5Module>() {}

import { EventManager } from '#framework/bus/EventManager';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';
import type { BaseActivityData } from './BaseActivityData';

/**
 * Creates the base class for an activity's module: `class PiggyBankModule extends BaseActivityModule<PiggyBankModule>() {}`. For each
 * record of the type, the framework calls `initData`, `getActivityDetail` (awaited), `redDotCheck` and `onActivityStart`, in this order. It
 * does so even if the activity isn't shown.
 */
export function BaseActivityModule<T>() {
  abstract class BaseActivityModule extends BaseModule<T>() {
    /** Badges that belong to this activity alone. They are cleared when it ends. */
    get dots(): readonly number[] {
      return [];
    }

    /** Without a call of this method, an override switches off `onCrossDay` and `onActivityEnd`. */
    onLoginSuccess(_info: pb.UserGameInfo): unknown {
      EventManager.Instance.on(EventEnum.DAY_RENEWED, this.onCrossDay, this);
      EventManager.Instance.on(EventEnum.ACTIVITY_OFFLINE, this.onActivityOffline, this);
      return undefined;
    }
    onActivityOffline(type: pb.ACTIVITY_TYPE): void {
      if (this.Data?.activityType === type) this.onActivityEnd();
    }
    onGameStart(): unknown {
      return undefined;
    }

    get Data(): BaseActivityData {
      throw new Error('Method not implemented.');
    }
    redDotCheck(): void {}
    initData(info: pb.ActivityInfo, row?: ConfigRow<'ActivityInfoConfig'> | null): void {
      this.Data.init(info, row);
    }
    onActivityStart(): void {}
    onActivityEnd(): void {}
    /** Fetches the activity's state from the server. */
    async getActivityDetail(): Promise<void> {}
    override readAnew(): unknown {
      return this.getActivityDetail();
    }
    /** Called when the server has begun a new day, even if the activity isn't live. */
    onCrossDay(): unknown {
      return undefined;
    }
    async getActivityDetailReq(): Promise<unknown> {
      return undefined;
    }
  }
  return BaseActivityModule;
}

/** The type of any activity's module. */
export type ActivityModuleBase = InstanceType<ReturnType<typeof BaseActivityModule<unknown>>>;

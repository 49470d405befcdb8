import { EventManager } from '#framework/bus/EventManager';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';
import type { BaseActivityData } from './BaseActivityData';

/**
 * A fresh base for the module of an activity: `class PiggyBankModule extends BaseActivityModule<PiggyBankModule>() {}`. For each record of
 * its type the framework calls `initData`, `getActivityDetail` (awaited), `redDotCheck` and `onActivityStart`, in this order, also for
 * records that end up hidden.
 */
export function BaseActivityModule<T>() {
  abstract class BaseActivityModule extends BaseModule<T>() {
    /** Badges that call for this activity alone: they go out when it ends. */
    get dots(): readonly number[] {
      return [];
    }

    /** An override that doesn't call this one hears neither of the day's change nor of the activity's end. */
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
    /** Reads the activity's own state from the server. */
    async getActivityDetail(): Promise<void> {}
    override readAnew(): unknown {
      return this.getActivityDetail();
    }
    /** Called when the server has begun a new day, whether or not the activity is live. */
    onCrossDay(): unknown {
      return undefined;
    }
    async getActivityDetailReq(): Promise<unknown> {
      return undefined;
    }
  }
  return BaseActivityModule;
}

/** Any activity's module, for those who handle them all alike. */
export type ActivityModuleBase = InstanceType<ReturnType<typeof BaseActivityModule<unknown>>>;

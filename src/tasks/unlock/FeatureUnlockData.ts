/*
 * Represents one row of the `FeatureUnlock` table as a task. The base class tracks the condition,
 * and its finish hook hands the record to `FeatureUnlockModule`, which does the unlocking.
 */
import type { ConfigRow } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { BaseTaskData } from '#tasks/core/BaseTaskData';

/** The condition that unlocks a feature, counted like a task. */
export class FeatureUnlockData extends BaseTaskData {
  FeatureType: pb.FEATURE_UNLOCK_TYPE = pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_INIT;
  private effectID = 0;

  /**
   * Sets its own fields before the base class loads the row, so they are valid during that call.
   * Without a row they keep their defaults.
   */
  override loadTaskConfig(row: ConfigRow<'FeatureUnlock'> | null | undefined, progress?: number): void {
    if (row) {
      this.FeatureType = row.FeatureType;
      this.setEffectID(row.EffectID);
    }
    super.loadTaskConfig(row, progress);
  }
  /** 1 if a pop-up announces the feature. */
  getEffectID(): number {
    return this.effectID;
  }
  setEffectID(id: number): void {
    this.effectID = id;
  }
  override onTaskFinish(): void {
    services.FeatureUnlockModule.onFeatureUnlcok(this);
  }
}

import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

/** Calls back once when the feature is unlocked. Doesn't if it is unlocked already. */
export function onUnlock(feature: pb.FEATURE_UNLOCK_TYPE, action: () => void): void {
  const onFeature = ({ FeatureType }: { FeatureType: pb.FEATURE_UNLOCK_TYPE }): void => {
    if (FeatureType !== feature) return;
    EventManager.Instance.off(EventEnum.FEATURE_UNLOCK_EVENT, onFeature, action);
    action();
  };
  EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, onFeature, action);
}

/** Calls back when the feature is unlocked, or immediately if it already is. */
export function whenUnlocked(feature: pb.FEATURE_UNLOCK_TYPE, action: () => void): void {
  if (services.FeatureUnlockModule.isFeatureUnlock(feature)) action();
  else onUnlock(feature, action);
}

import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

/** Once, when the feature opens during play. */
export function onUnlock(feature: pb.FEATURE_UNLOCK_TYPE, action: () => void): void {
  const hear = ({ FeatureType }: { FeatureType: pb.FEATURE_UNLOCK_TYPE }): void => {
    if (FeatureType !== feature) return;
    EventManager.Instance.off(EventEnum.FEATURE_UNLOCK_EVENT, hear, action);
    action();
  };
  EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, hear, action);
}

/** Now, if it is open already. */
export function whenUnlocked(feature: pb.FEATURE_UNLOCK_TYPE, action: () => void): void {
  if (services.FeatureUnlockModule.isFeatureUnlock(feature)) action();
  else onUnlock(feature, action);
}

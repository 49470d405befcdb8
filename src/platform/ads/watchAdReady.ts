import type { BaseComponent } from '#framework/base/BaseComponent';
import type { pb } from '#protocol/pb';
import { AdManager } from './AdManager';

const watches = new WeakMap<BaseComponent, () => void>();

/**
 * Tells `show` at once and then each second whether the scene's video can be watched, until it can. That is then reported as an offer. The
 * watch ends when the owner is disabled or watches anew.
 */
export function watchAdReady(owner: BaseComponent, scene: pb.AD_SCENE, show: (isReady: boolean) => void): void {
  stopWatchingAd(owner);
  const token = owner.getCancelToken();
  const look = (): void => {
    if (token.isCancellationRequested) {
      stopWatchingAd(owner);
      return;
    }
    // Asked for each time: a new day brings new instances.
    const isReady = AdManager.Instance.getAdInstance(scene)?.offer() ?? false;
    if (isReady) stopWatchingAd(owner);
    show(isReady);
  };
  watches.set(owner, look);
  owner.schedule(look, 1);
  look();
}

/** Ends the watch early, for a row that is given something else to show. */
export function stopWatchingAd(owner: BaseComponent): void {
  const look = watches.get(owner);
  if (look) owner.unschedule(look);
  watches.delete(owner);
}

import type { BaseComponent } from '#framework/base/BaseComponent';
import type { pb } from '#protocol/pb';
import { VideoOffer } from './VideoOffer';

const watches = new WeakMap<BaseComponent, () => void>();

/**
 * Calls `show` with whether the scene's reward can be had, by its video or by a privilege: now, and then every second until it can. Stops
 * when the owner is disabled or starts another watch.
 */
export function watchAdReady(owner: BaseComponent, scene: pb.AD_SCENE, show: (isReady: boolean) => void): void {
  stopWatchingAd(owner);
  const token = owner.getCancelToken();
  const video = new VideoOffer(scene);
  const look = (): void => {
    if (token.isCancellationRequested) {
      stopWatchingAd(owner);
      return;
    }
    const isReady = video.tryOffer();
    if (isReady) stopWatchingAd(owner);
    show(isReady);
  };
  watches.set(owner, look);
  owner.schedule(look, 1);
  look();
}

/** Stops the watch early, for a list row that is reused. */
export function stopWatchingAd(owner: BaseComponent): void {
  const look = watches.get(owner);
  if (look) owner.unschedule(look);
  watches.delete(owner);
}

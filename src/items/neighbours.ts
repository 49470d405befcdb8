import { findService } from '#framework/services';

/** What items ask of rooms that aren't built yet. Whoever builds one takes its entry over: the type then comes from the real thing. */
declare module '#framework/services' {
  interface Services {
    LimitPackageModule: { needWait: boolean; showPopup(isTrigger: boolean): unknown };
  }
}

/** Offers of limited packs wait while rewards are shown; this lets them come. */
export function releaseLimitPackages(): void {
  const packs = findService('LimitPackageModule');
  if (packs) packs.needWait = false;
}

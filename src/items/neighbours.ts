import { findService } from '#framework/services';

/** Offers of limited packs wait while rewards are shown; this lets them come. */
export function releaseLimitPackages(): void {
  const packs = findService('LimitPackageModule');
  if (packs) packs.needWait = false;
}

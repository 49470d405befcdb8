import { assets } from '#engine/assets/assets';

/** Brings the view that the launch screen's button opens. False when it doesn't come. */
export const fetchServerList = (): Promise<boolean> =>
  assets.preload('System/Launch').then(
    () => true,
    () => false,
  );

import { assets } from '#engine/assets/assets';

/** Preloads the server list's view. False if that fails. */
export const fetchServerList = (): Promise<boolean> =>
  assets.preload('System/Launch').then(
    () => true,
    () => false,
  );

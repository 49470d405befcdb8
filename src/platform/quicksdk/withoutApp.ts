import { provide } from '#framework/services';
import { reportGameEventlog } from './eventLog';

/** Takes the place of the real one in builds for hosts that are no apps: there is no QuickSDK to call, and nobody calls it. */
export const QuickSDKManager = { reportGameEventlog };
provide('QuickSDKManager', () => QuickSDKManager);

import { provide } from '#framework/services';
import { reportGameEventlog } from './eventLog';

/** Replaces the full class in builds that never run inside an app, where QuickSDK doesn't exist. */
export const QuickSDKManager = { reportGameEventlog };
provide('QuickSDKManager', () => QuickSDKManager);

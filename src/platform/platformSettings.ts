import { given } from '#settings/given';
import { thisBuild } from '#settings/thisBuild';

const peer = `${thisBuild.devServer}:${thisBuild.devAccountPort}`;

/** Addresses and keys of external services. Production builds read them from the environment; development builds use the local peer. */
export const platformSettings = {
  /** Hosts that collect the analytics records. */
  collectors: {
    test: given('VITE_COLLECTOR_TEST') ?? peer,
    beta: given('VITE_COLLECTOR_BETA') ?? peer,
    release: given('VITE_COLLECTOR_RELEASE') ?? peer,
  },
  orderReportHost: given('VITE_ORDER_REPORT_HOST') ?? peer,
  /** 16 letters and digits, or empty. */
  orderReportKey: given('VITE_ORDER_REPORT_KEY') ?? '',
  /** The game's page in the store. */
  storePage: given('VITE_STORE_PAGE') ?? '',
  /** Main activity of the Android app. */
  nativeActivity: given('VITE_NATIVE_ACTIVITY') ?? 'game/MainActivity',
};

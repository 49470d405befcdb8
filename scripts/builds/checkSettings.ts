/*
 * Gathers all problems of a build's settings in one pass, so that they can be mended together.
 * Form is checked first, for any stage; a release then has the addresses in its VITE_ variables
 * checked too. An empty list means that the build may go on.
 */
import { isLoopback } from '#peer/loopback';
import { APP_ENV } from '#settings/APP_ENV';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { isPackaged } from './buildPackage';

/** Returns what is wrong with a build's settings. The messages contain no values, since one of these is a key. */
export function checkSettings(settings: Readonly<Record<string, string | undefined>>): string[] {
  // A missing key or server becomes '' and fails its pattern, whereas a missing stage counts as
  // RELEASE and gets the strictest checks.
  const { VITE_TRAFFIC_KEY = '', VITE_SERVER = '', VITE_STAGE = 'RELEASE', VITE_PLATFORM, VITE_VERSION } = settings;
  const problems: string[] = [];
  const demand = (isValid: unknown, what: string): unknown => isValid || problems.push(what);
  demand(/^[\da-f]{16}$/i.test(VITE_TRAFFIC_KEY), 'VITE_TRAFFIC_KEY must be the 16 hexadecimal digits that the servers have too');
  demand(
    /^https?:/.test(VITE_SERVER) && URL.canParse(VITE_SERVER),
    'VITE_SERVER must be the address of the account service, as https://host',
  );
  demand(Object.hasOwn(APP_ENV, VITE_STAGE), `VITE_STAGE must be one of ${Object.keys(APP_ENV).join(', ')}`);
  demand(
    Object.hasOwn(GAME_PLATFORM, VITE_PLATFORM ?? 'DESKTOP_BROWSER'),
    `VITE_PLATFORM must be one of ${Object.keys(GAME_PLATFORM).join(', ')}`,
  );
  demand(VITE_VERSION === undefined || /^\d+(\.\d+){3}$/.test(VITE_VERSION), 'VITE_VERSION must be four numbers joined by "."');
  if (VITE_STAGE === 'RELEASE')
    for (const [name, value = ''] of Object.entries(settings).filter(([name]) => name.startsWith('VITE_'))) {
      demand(!isLoopback(value), `${name} names the player's own machine, which a release can't mean`);
      demand(!isPackaged(VITE_PLATFORM) || !/^http:/.test(value), `${name} must begin with https: mini-game hosts open nothing else`);
    }
  return problems;
}

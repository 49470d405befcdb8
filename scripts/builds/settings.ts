import { APP_ENV } from '#settings/APP_ENV';
import type { BuildSettings } from '#settings/BuildSettings';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
// With its ending: a build puts this file in the place of the import without one.
import { thisBuild as developers } from '../../src/settings/thisBuild.ts';

/** The release build for the platform named by VITE_PLATFORM. Addresses and keys come from the environment, as in every build. */
export const thisBuild: BuildSettings = {
  ...developers,
  platform: GAME_PLATFORM[import.meta.env.VITE_PLATFORM as keyof typeof GAME_PLATFORM],
  env: APP_ENV.RELEASE,
};

import { resolve } from 'node:path';
import { type Plugin, runnerImport } from 'vite';
import type { BuildSettings } from '../../src/settings/BuildSettings';
import { GAME_PLATFORM } from '../../src/settings/GAME_PLATFORM.ts';

const entry = /^ {2}\[P\.(\w+)\]: \w+,\n/gm;
const adapterImport = /^import \{ ([\w, ]+) \} from '\.\/.*\n/gm;

/** Removes all host adapters except the platform's own from their table, with their imports. */
export function keepAdapterOf(platform: string, source: string): string {
  if (!source.match(entry)) throw new Error('the table of host adapters has no lines of the form "  [P.NAME]: Adapter,"');
  const table = source.replace(entry, (line, name) => (name === platform ? line : ''));
  return table.replace(adapterImport, (line, names: string) => (names.split(', ').some(name => table.includes(`: ${name},`)) ? line : ''));
}

/** Whether the build may also run inside the Android app. */
const mayRunInApp = (platform: string): boolean => /^(NATIVE_|DESKTOP_BROWSER$|WECHAT_GAME_IOS_H5$)/.test(platform);

/** Removes the code of all hosts but the build's own. The platform comes from the settings file. */
export function onlyOwnHost(settings: string): Plugin {
  let platform = '';
  return {
    name: 'only-own-host',
    apply: 'build',
    enforce: 'pre',
    config() {
      // Without the key, the built client would show an empty screen.
      if (!process.env.VITE_TRAFFIC_KEY) throw new Error('there is no traffic key: build with "npm run build"');
    },
    async buildStart() {
      const { module } = await runnerImport<{ thisBuild: BuildSettings }>(resolve(settings));
      platform = Object.entries(GAME_PLATFORM).find(([, value]) => value === module.thisBuild.platform)![0];
    },
    transform(code, id) {
      if (id.endsWith('/src/platform/hosts/adapters.ts')) return keepAdapterOf(platform, code);
      if (id.endsWith('/src/platform/quicksdk/QuickSDKManager.ts') && !mayRunInApp(platform)) return "export * from './withoutApp';";
      return undefined;
    },
  };
}

import { system } from '#engine/host/system';
import { host } from './host';

/** Before anything else: language and servers are chosen by these as their files load. */
const { platform, system: version = '', language } = host.getSystemInfoSync();
const found = (
  [
    [/^(ios|ipad)/i, 'iOS'],
    [/^(android|ohos)/i, 'Android'],
    [/^windows/i, 'Windows'],
    [/^mac/i, 'OS X'],
  ] as const
).find(([name]) => name.test(platform) || name.test(version));
Object.assign(system, { os: found?.[1] ?? 'Unknown', language: language?.replace('_', '-'), platform: 'mini game' });

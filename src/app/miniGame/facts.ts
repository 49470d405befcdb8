import { system } from '#engine/host/system';
import { host } from './host';

// This file has to run first, since other files choose the language and the servers while they load.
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

import { Logger } from '../log/Logger';
import { isPlainName } from './plainName';

const logger = new Logger('ResManager');

/** The names under which the present versions of content files are stored. */
export type DigestMap = ReadonlyMap<string, string>;

/** Reads a digest map. A text that is none throws. Entries that would lead out of the folder are left out. */
export function readDigestMap(text: string): DigestMap {
  const names: unknown = JSON.parse(text);
  if (typeof names !== 'object' || names === null || Array.isArray(names)) throw new Error('no digest map');
  const map = new Map<string, string>();
  for (const [name, digestName] of Object.entries(names)) {
    if (isPlainName(digestName)) map.set(name, digestName);
    else logger.error(`digest map: ${name} has no usable file name`, digestName);
  }
  return map;
}

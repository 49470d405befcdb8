import { Logger } from '../log/Logger';
import { isBareFileName } from './isBareFileName';

const logger = new Logger('ResManager');

/** Names under which the current versions of content files are stored, by file name. */
export type DigestMap = ReadonlyMap<string, string>;

/** Parses a digest map. Throws if the text is no JSON object. Names that would lead out of the folder are left out. */
export function readDigestMap(text: string): DigestMap {
  const names: unknown = JSON.parse(text);
  if (typeof names !== 'object' || names === null || Array.isArray(names)) throw new Error('no digest map');
  const map = new Map<string, string>();
  for (const [name, digestName] of Object.entries(names)) {
    if (isBareFileName(digestName)) map.set(name, digestName);
    else logger.error(`digest map: ${name} has no usable file name`, digestName);
  }
  return map;
}

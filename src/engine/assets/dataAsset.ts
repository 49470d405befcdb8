import { Clip, type ClipData } from '../animation/clip';
import { httpGet } from '../host/http';
import { Asset } from './asset';
import type { AssetSource } from './bundle';

export class TextAsset extends Asset {
  readonly text: string;

  constructor(text: string, id = '') {
    super(id);
    this.text = text;
  }
}

export class JsonAsset extends Asset {
  readonly json: unknown;

  constructor(json: unknown, id = '') {
    super(id);
    this.json = json;
  }
}

/** Resolves to the content of a data file, or to null if there is none. */
export type DataReader = (path: string) => Promise<unknown>;

const maxTries = 6;
/** Milliseconds between two tries. */
const pause = 3000;
/** Milliseconds that the first try may take. Each later one gets as much again, for slow connections. */
const timeLimit = 30_000;

/**
 * Reads data files from below a web address that ends in a slash. Retries after a failure, since a lost map would end the player's run. A
 * reply that isn't JSON also counts as one: some networks reply to everything with their own login page.
 */
export function readOverHttp(root: string): DataReader {
  return async path => {
    for (let tries = 1; ; tries++) {
      try {
        return await httpGet(root + path, 'json', tries * timeLimit);
      } catch (error) {
        if (tries === maxTries) throw error;
      }
      await new Promise(next => setTimeout(next, pause));
    }
  };
}

/** The data assets below a folder: "Const/ViewForms.text" is the file "Const/ViewForms.text.json". */
export function dataSource(folder: string, read: DataReader): AssetSource {
  /** Assets fetched by `preload`, by path; undefined while the request is under way. */
  const preloaded = new Map<string, Asset | undefined>();
  const fetchAsset = async (path: string): Promise<Asset | undefined> => {
    const data = await read(`${path}.json`);
    return data === null ? undefined : toAsset(data, path);
  };
  return {
    async load(path) {
      if (!path.startsWith(folder)) return undefined;
      const known = preloaded.get(path);
      preloaded.delete(path);
      return known ?? fetchAsset(path);
    },
    async preload(path) {
      if (!path.startsWith(folder)) return false;
      preloaded.set(path, undefined);
      const asset = await fetchAsset(path);
      // Without an entry, `load` was called meanwhile and has fetched the file itself.
      if (preloaded.has(path)) preloaded.set(path, asset);
      return true;
    },
  };
}

function toAsset(data: unknown, path: string): Asset {
  if (typeof data === 'string') return new TextAsset(data, path);
  const isClip = typeof data === 'object' && data !== null && 'tracks' in data && Array.isArray(data.tracks);
  return isClip ? new Clip(data as ClipData, path) : new JsonAsset(data, path);
}

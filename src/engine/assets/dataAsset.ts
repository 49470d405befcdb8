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

/** Resolves to the text of a data file, or to null if there is none. */
export type DataReader = (path: string) => Promise<string | null>;

/** Reads data files from below a web address that ends in a slash. */
export function readOverHttp(root: string): DataReader {
  return path => httpGet(root + path, 'text');
}

/** The data assets below a folder: "Const/ViewForms.text" is the file "Const/ViewForms.text.json". */
export function dataSource(folder: string, read: DataReader): AssetSource {
  /** Assets fetched by `preload`, by path; undefined while the request is under way. */
  const preloaded = new Map<string, Asset | undefined>();
  const fetchAsset = async (path: string): Promise<Asset | undefined> => {
    const text = await read(`${path}.json`);
    return text === null ? undefined : toAsset(JSON.parse(text), path);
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

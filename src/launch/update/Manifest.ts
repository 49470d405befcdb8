import { md5 } from './md5';

export interface AssetRecord {
  /** The file's digest, and its name on the file host. */
  md5: string;
  size: number;
  /** Relative to the folder that the game's files lie in. */
  path: string;
  /** The file's ending, with its dot. */
  ext: string;
}

/** What a version of the game consists of. Fields that aren't read here stay as they are. */
export interface Manifest {
  assets: Record<string, AssetRecord>;
  [field: string]: unknown;
}

export const isDigest = (text: string): boolean => /^[0-9a-f]{32}$/i.test(text);

/** Whether a file of this name stays in the folder that it is put into. */
export const isPlainName = (name: string): boolean => !['', '.', '..'].includes(name) && !/[/\\\0]/.test(name);

const isInside = (path: string): boolean => path.split('/').every(isPlainName) && !/^[a-z]:/i.test(path);

/** Reads a manifest. Throws when a file would be written outside the folder, or fetched from elsewhere than the file host. */
export function parseManifest(text: string): Manifest {
  const manifest = JSON.parse(text) as Manifest;
  if (!manifest?.assets || typeof manifest.assets !== 'object') throw new Error('the manifest lists no assets');
  for (const [path, asset] of Object.entries(manifest.assets)) {
    if (!isInside(path)) throw new Error(`the manifest names a file outside the game's folder: ${JSON.stringify(path)}`);
    if (!isDigest(asset.md5) || !(asset.size >= 0)) throw new Error(`the manifest describes "${path}" without digest and size`);
    asset.path = path;
    asset.ext = /[^/](\.[^./]*)$/.exec(path)?.[1] ?? '';
  }
  return manifest;
}

/** Whether these are the bytes that the manifest promises. */
export const isAsset = (bytes: Uint8Array, asset: AssetRecord): boolean =>
  bytes.length === asset.size && md5(bytes) === asset.md5.toLowerCase();

/** The record under this very key: `constructor` and the like are no assets. */
export const assetOf = (manifest: Manifest | null, path: string): AssetRecord | undefined =>
  manifest && Object.hasOwn(manifest.assets, path) ? manifest.assets[path] : undefined;

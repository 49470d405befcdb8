import { md5 } from './md5';

export interface AssetRecord {
  /** The file's MD5 digest, which is also its name on the file host. */
  md5: string;
  size: number;
  /** The path below the game's folder. */
  path: string;
  /** The file name's extension, with its dot. */
  ext: string;
}

/** The list of a version's files. Unknown fields are kept. */
export interface Manifest {
  assets: Record<string, AssetRecord>;
  [field: string]: unknown;
}

export const isDigest = (text: string): boolean => /^[0-9a-f]{32}$/i.test(text);

/** Whether the name is a single part of a path, which can't lead out of its folder. */
export const isPathPart = (name: string): boolean => !['', '.', '..'].includes(name) && !/[/\\\0]/.test(name);

const isInside = (path: string): boolean => path.split('/').every(isPathPart) && !/^[a-z]:/i.test(path);

/** Parses a manifest. Throws if a path leads out of the game's folder, or if a digest or size is invalid. */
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

/** Whether the bytes have the size and digest that the manifest names. */
export const isAsset = (bytes: Uint8Array, asset: AssetRecord): boolean =>
  bytes.length === asset.size && md5(bytes) === asset.md5.toLowerCase();

/** The record of a path. Inherited keys such as `constructor` don't count. */
export const assetOf = (manifest: Manifest | null, path: string): AssetRecord | undefined =>
  manifest && Object.hasOwn(manifest.assets, path) ? manifest.assets[path] : undefined;

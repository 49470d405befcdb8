import { Asset } from './asset';
import type { AssetSource } from './bundle';
import { Prefab, type PrefabFunction } from './prefab';

/** The default export of a prefab file: a function that builds nodes, or another asset such as a clip. */
export type Part = PrefabFunction | Asset;
export type PathParts = Readonly<Record<string, string>>;
/**
 * Makes the part at a path that matches a pattern such as "Activity/{folder}/Prefabs/{id}/Icon". `names` are the placeholders' values.
 * Undefined if there is no such part.
 */
export type PatternFunction = (names: PathParts) => Part | undefined;

export interface PrefabFolder {
  /** The asset at a path below the folder, or undefined. */
  find(path: string): Asset | undefined;
}

/**
 * Makes a feature folder from the modules of an eager glob, and from patterns of paths. The default export of "./Prefabs/X.ts" lies at
 * "Prefabs/X". Modules without a default export are helpers.
 */
export function prefabFolder(
  modules: Readonly<Record<string, unknown>>,
  patterns: Readonly<Record<string, PatternFunction>> = {},
): PrefabFolder {
  const parts = new Map<string, Part>();
  for (const [file, module] of Object.entries(modules)) {
    const part = (module as { default?: unknown }).default;
    if (part === undefined) continue;
    if (typeof part !== 'function' && !(part instanceof Asset)) throw new Error(`${file} exports neither a prefab function nor an asset`);
    parts.set(file.replace(/^\.\//, '').replace(/\.ts$/, ''), part as Part);
  }
  const matchers = Object.entries(patterns).map(([pattern, make]) => ({ test: toRegExp(pattern), make }));
  return {
    find(path) {
      let part = parts.get(path);
      for (const { test, make } of matchers) {
        if (part) break;
        const match = test.exec(path);
        if (match) part = make(match.groups ?? {});
      }
      return typeof part === 'function' ? new Prefab(part) : part;
    },
  };
}

function toRegExp(pattern: string): RegExp {
  const plain = pattern.replace(/[.*+?^$()[\]\\]/g, '\\$&');
  return new RegExp(`^${plain.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`);
}

/** Loads a feature folder: by `import()` in browsers, from a sub-package on mini-game hosts, at once in tests. */
export type FolderLoader = () => Promise<PrefabFolder>;

/** Loads prefabs from feature folders. Where nested folders have the same path, the deepest wins. */
export class PrefabSource implements AssetSource {
  private readonly loaders = new Map<string, FolderLoader>();
  private readonly folders = new Map<string, Promise<PrefabFolder>>();

  /** `loaders` are keyed by the folder's path in the bundle. */
  constructor(loaders: Readonly<Record<string, FolderLoader>>) {
    for (const [folder, loader] of Object.entries(loaders)) this.loaders.set(folder, loader);
  }

  async load(path: string): Promise<Asset | undefined> {
    for (const folder of this.foldersAbove(path)) {
      const asset = (await this.open(folder)).find(path.slice(folder.length + 1));
      if (asset) return asset;
    }
    return undefined;
  }
  async preload(path: string): Promise<boolean> {
    for (const folder of this.foldersAbove(`${path}/`)) await this.open(folder);
    return this.loaders.has(path);
  }

  /** The feature folders around the path, the deepest first. */
  private foldersAbove(path: string): string[] {
    const found: string[] = [];
    for (let end = path.lastIndexOf('/'); end > 0; end = path.lastIndexOf('/', end - 1))
      if (this.loaders.has(path.slice(0, end))) found.push(path.slice(0, end));
    return found;
  }
  private open(folder: string): Promise<PrefabFolder> {
    let opening = this.folders.get(folder);
    if (!opening) {
      opening = this.loaders.get(folder)!();
      this.folders.set(folder, opening);
      // A folder that failed to load is tried again next time.
      opening.catch(() => this.folders.delete(folder));
    }
    return opening;
  }
}

/**
 * Turns a lazy glob over all `bundle.ts` into loaders by folder: "../resources/System/Guild/bundle.ts" with the root "../resources/" is
 * "System/Guild".
 */
export function folderLoaders(globbed: Readonly<Record<string, () => Promise<unknown>>>, root: string): Record<string, FolderLoader> {
  return Object.fromEntries(
    Object.entries(globbed).map(([file, load]) => [
      file.slice(root.length, file.lastIndexOf('/')),
      async () => ((await load()) as { default: PrefabFolder }).default,
    ]),
  );
}

import { existsSync, readdirSync } from 'node:fs';
import { join, relative } from 'node:path/posix';
import { pathToFileURL } from 'node:url';
import type { Forms } from '#content/forms';
import type { Sounds } from '#content/sound';
import type { Table } from '#content/table';
import type { Texts } from '#content/texts';
import type { TiledMapData } from '#engine/tiled/mapData';
import { readLiterals } from './literals';
import { ContentError } from './problems';

/** The content of a file, with its path for messages. */
export interface Source<T> {
  file: string;
  value: T;
}

export interface TextSource extends Source<Texts> {
  /** Translations that are written by hand. */
  overrides: Partial<Record<'zh_tw' | 'zh_cn_overseas', Texts>>;
}

/** Data of assets below "Const/", by name: texts or JSON. */
export type ConstAssets = Record<string, unknown>;

export interface Sources {
  tables: Source<Table>[];
  texts: TextSource[];
  /** Texts in prefabs and code. */
  literals: string[];
  forms: Source<Forms>[];
  assets: Source<ConstAssets>[];
  /** The sounds by the folder of their clips. */
  sounds: Source<Sounds>[];
  /** The maps by the name of their asset. */
  maps: Source<TiledMapData>[];
}

/**
 * Reads `content/<subsystem>/` and `content/sounds/`. A subsystem may have `tables/<Key>.ts`, `maps/<asset>.ts`, `texts.ts`, `forms.ts` and
 * `const.ts`.
 */
export async function readSources(root: string): Promise<Sources> {
  const sources: Sources = { tables: [], texts: [], literals: readLiterals(root), forms: [], assets: [], sounds: [], maps: [] };
  const content = join(root, 'content');
  for (const entry of readdirSync(content, { withFileTypes: true })) {
    if (!entry.isDirectory()) continue;
    const folder = join(content, entry.name);
    const load = async <T>(name: string) => {
      const path = join(folder, name);
      if (!existsSync(path)) return null;
      const file = relative(root, path);
      try {
        return { file, module: (await import(pathToFileURL(path).href)) as { default: T } & Record<string, unknown> };
      } catch (error) {
        throw new ContentError([`${file}: ${(error as Error).message}`], { cause: error });
      }
    };
    const texts = await load<Texts>('texts.ts');
    if (texts) {
      const { zh_tw, zh_cn_overseas } = texts.module as TextSource['overrides'];
      sources.texts.push({ file: texts.file, value: texts.module.default, overrides: { zh_tw, zh_cn_overseas } });
    }
    const forms = await load<Forms>('forms.ts');
    if (forms) sources.forms.push({ file: forms.file, value: forms.module.default });
    const assets = await load<ConstAssets>('const.ts');
    if (assets) sources.assets.push({ file: assets.file, value: assets.module.default });
    const all = async <T>(inner: string, into: Source<T>[]) => {
      const path = join(folder, inner);
      for (const name of existsSync(path) ? readdirSync(path) : []) {
        const found = name.endsWith('.ts') ? await load<T | T[]>(join(inner, name)) : null;
        // A file may export several tables.
        const values = found?.module.default ?? [];
        if (found) for (const value of Array.isArray(values) ? values : [values]) into.push({ file: found.file, value });
      }
    };
    await all('tables', sources.tables);
    await all('maps', sources.maps);
    if (entry.name === 'sounds') await all('.', sources.sounds);
  }
  return sources;
}

import { createHash } from 'node:crypto';
import { strToU8, zipSync } from 'fflate';
import { checkClips } from './clips';
import { joinForms } from './forms';
import { joinSources } from './join';
import { joinTexts, LANGUAGES, makeLanguages, withLiterals } from './languages';
import { checkMaps, mapPath } from './maps';
import { Problems } from './problems';
import { checkSkills } from './skills';
import { joinSounds } from './sounds';
import type { Sources } from './sources';
import { encodeTables } from './tables';
import { toTaiwan } from './toTaiwan';

export type Files = Map<string, Uint8Array>;

export interface Compiled {
  /** The files of the content server, by name. */
  server: Files;
  /** Data of the bundle "resources": assets by path with ".json", and all sounds in one file. */
  assets: Files;
  /** The digest in the name of the current digest map: "config_md5_<configMD5>.json". */
  configMD5: string;
}

/** Compiles the authored content into files. Throws a `ContentError` that names the place of every mistake. */
export function compileContent(sources: Sources): Compiled {
  const problems = new Problems();
  const texts = joinTexts(sources.texts, problems);
  const tables = encodeTables(sources.tables, texts, problems);
  checkSkills(sources.tables, problems);
  checkClips(sources, problems);
  const forms = joinForms(sources.forms, problems);
  const own = joinSources(sources.assets, 'the data asset', problems);
  const sounds = joinSounds(sources.sounds, problems);
  checkMaps(sources, problems);
  problems.throwIfAny();

  const assets: Files = new Map();
  const languages = makeLanguages(withLiterals(texts, sources.literals), sources.texts);
  const add = (name: string, data: unknown) => assets.set(`Const/${name}.json`, json(data));
  add('ViewForms.text', { tracks: [forms] });
  for (const language of LANGUAGES) add(`${language}.text`, { tracks: [languages[language]] });
  for (const [name, data] of own) {
    add(name, data);
    // Texts too long for the tables have a file in each script, which `currentLanguage` chooses.
    if (typeof data === 'string') add(`zh_tw/${name}`, toTaiwan(data));
  }
  assets.set('audios.json', json(sounds));
  for (const { file, value } of sources.maps) assets.set(`${mapPath(file)}.json`, json(value));
  return { ...makeServerFiles(tables), assets };
}

const json = (data: unknown) => strToU8(JSON.stringify(data));
const digest = (bytes: Uint8Array) => createHash('md5').update(bytes).digest('hex');

/**
 * Makes the content server's files, whose names contain a digest of their content. Some devices store names percent-encoded, so digests use
 * only characters that stay the same.
 */
function makeServerFiles(tables: Files): Omit<Compiled, 'assets'> {
  const server: Files = new Map();
  const names: Record<string, string> = {};
  const add = (name: string, bytes: Uint8Array) => {
    const ending = name.slice(name.lastIndexOf('.'));
    const digestName = `${name.slice(0, -ending.length).replace(/[^A-Za-z0-9]+/g, '_')}_${digest(bytes)}${ending}`;
    names[name] = digestName;
    server.set(digestName, bytes);
  };
  for (const name of [...tables.keys()].sort()) add(name, tables.get(name)!);
  // A fixed date, so that equal tables give an equal archive.
  add('bundle.zip', zipSync(Object.fromEntries(server), { mtime: new Date(2020, 0, 1) }));
  const map = json(names);
  const configMD5 = digest(map);
  server.set(`config_md5_${configMD5}.json`, map);
  server.set('NewNotice.json', json({ isprpup: false, content: '' }));
  return { server, configMD5 };
}

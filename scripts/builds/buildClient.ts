import { cpSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import { build, type Rolldown } from 'vite';
import { hint } from './compileAtOnce';

type Output = Rolldown.OutputChunk | Rolldown.OutputAsset;

export interface Built {
  /** The bytes of the page and of the scripts that load before its first picture. */
  firstLoad: number;
  /** The source files of those scripts. */
  firstSources: string[];
  /** The source files of scripts that browsers compile completely on loading. */
  compiledAtOnce: string[];
  /** The bytes of all scripts. */
  scripts: number;
  /** The bytes of typefaces and their style sheets. A device loads only those that it lacks. */
  fonts: number;
  /** Source files that only some hosts need. */
  hosts: string[];
}

/** Builds the client for players, with the settings from the environment. If a folder is given, client and data are written there. */
export async function buildClient(folder?: string): Promise<Built> {
  process.env.BUILD_SETTINGS = resolve('scripts/builds/settings.ts');
  const made = await build({
    configFile: resolve('vite.config.ts'),
    logLevel: 'error',
    build: folder ? { outDir: resolve(folder), license: { fileName: 'licences/packages.md' } } : { write: false },
  });
  if (folder) addLicences(join(folder, 'licences'));
  return weigh((made as Rolldown.RolldownOutput).output);
}

/** Packages that Vite leaves out of its list of licences: typefaces, and what only a worker uses. */
const unlisted = ['@fontsource-variable/noto-sans-sc', '@fontsource-variable/noto-serif-sc', '@fontsource/lilita-one', 'zzfx'];

function addLicences(folder: string): void {
  for (const name of unlisted) cpSync(join('node_modules', name, 'LICENSE'), join(folder, `${basename(name)}.txt`));
  cpSync('assets/resources/art/CREDITS.md', join(folder, 'icons.md'));
}

function weigh(output: readonly Output[]): Built {
  const chunks = output.filter(file => file.type === 'chunk');
  const first = new Set(chunks.filter(chunk => chunk.isEntry));
  for (const { imports } of first) for (const chunk of chunks) if (imports.includes(chunk.fileName)) first.add(chunk);
  const named = (ending: RegExp): Output[] => output.filter(({ fileName }) => ending.test(fileName));
  return {
    firstLoad: bytesOf([...first, ...named(/\.html$/)]),
    firstSources: [...first].flatMap(sourcesOf),
    compiledAtOnce: chunks.filter(({ code }) => code.startsWith(hint)).flatMap(sourcesOf),
    scripts: bytesOf(chunks),
    fonts: bytesOf(named(/\.(css|woff2)$/)),
    hosts: chunks.flatMap(sourcesOf).flatMap(id => hostFile.exec(id)?.slice(1).filter(Boolean) ?? []),
  };
}

const hostFile = /\/src\/platform\/(?:hosts\/(?!Base|Mini)(\w+Platform|quickGames|WeiXinSDK)|quicksdk\/(QuickSDKManager))\.ts$/;
const sourcesOf = (chunk: Rolldown.OutputChunk): string[] => Object.keys(chunk.modules).filter(id => chunk.modules[id].renderedLength);
const bytesOf = (files: readonly Output[]): number =>
  files.reduce((sum, file) => sum + Buffer.byteLength(file.type === 'chunk' ? file.code : file.source), 0);

const megabytes = (bytes: number): string => `${(bytes / 2 ** 20).toFixed(2)} MB`;
export const describeSizes = ({ firstLoad, scripts, fonts }: Built): string =>
  `first load of the page ${megabytes(firstLoad)}, all scripts ${megabytes(scripts)}, fonts ${megabytes(fonts)}`;

/** Settings for builds that are only measured, and never run. */
export const sampleSettings = { VITE_TRAFFIC_KEY: '0'.repeat(16), VITE_SERVER: 'https://game.example' };

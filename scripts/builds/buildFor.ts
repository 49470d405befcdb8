import { resolve } from 'node:path';
import { build, type Rolldown } from 'vite';
import type { GAME_PLATFORM } from '#settings/GAME_PLATFORM';

export type PlatformName = keyof typeof GAME_PLATFORM;
type Output = Rolldown.OutputChunk | Rolldown.OutputAsset;

export interface Built {
  /** What has to be there before the game starts: the entry with all that it imports, styles and page. Bytes. */
  main: number;
  /** What is loaded when it is first needed. Bytes. */
  later: number;
  /** Code in it that serves only some hosts, by file. */
  hosts: string[];
}

/** A production build for one platform, in `.cache/builds/<platform>`. The page's public data is left out: the content server has it. */
export async function buildFor(platform: PlatformName): Promise<Built> {
  process.env.BUILD_SETTINGS = resolve('scripts/builds/settings.ts');
  process.env.VITE_PLATFORM = platform;
  const made = await build({
    configFile: resolve('vite.config.ts'),
    logLevel: 'error',
    build: { outDir: resolve('.cache/builds', platform), emptyOutDir: true, copyPublicDir: false },
  });
  return weigh((made as Rolldown.RolldownOutput).output);
}

function weigh(output: readonly Output[]): Built {
  const chunks = new Map(output.filter(file => file.type === 'chunk').map(chunk => [chunk.fileName, chunk]));
  const atStart = new Set<string>();
  const add = (name: string): void => {
    if (atStart.has(name)) return;
    atStart.add(name);
    chunks.get(name)?.imports.forEach(add);
  };
  for (const chunk of chunks.values()) if (chunk.isEntry) add(chunk.fileName);

  const built: Built = { main: 0, later: 0, hosts: [] };
  for (const file of output) {
    const isChunk = file.type === 'chunk';
    const size = Buffer.byteLength(isChunk ? file.code : file.source);
    const isMain = isChunk ? atStart.has(file.fileName) : /\.(html|css)$/.test(file.fileName);
    built[isMain ? 'main' : 'later'] += size;
    if (isChunk) built.hosts.push(...hostsIn(file));
  }
  return built;
}

const hostFile = /\/src\/platform\/(?:hosts\/(?!Base|Mini)(\w+Platform|quickGames|WeiXinSDK)|quicksdk\/(QuickSDKManager))\.ts$/;
const hostsIn = (chunk: Rolldown.OutputChunk): string[] =>
  Object.entries(chunk.modules).flatMap(
    ([id, { renderedLength }]) => (renderedLength && hostFile.exec(id)?.slice(1).filter(Boolean)) || [],
  );

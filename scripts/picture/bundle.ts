import { resolve } from 'node:path';
import { build, type Plugin, type Rolldown } from 'vite';
import { compileAtOnce } from '../builds/compileAtOnce';

const entry = 'virtual:picture';

/**
 * Bundles the client with the page's controls and the scenes. Returns the files by name. A single script loads much faster than thousands.
 * With `asBuilt` the client is split as for players, so that browsers compile fights ahead.
 */
export async function bundle(scenes: readonly string[], asBuilt = false): Promise<Map<string, string | Uint8Array>> {
  const loaders = scenes.map(file => `${JSON.stringify(file)}: () => import(${JSON.stringify(resolve(file))})`);
  const start: Plugin = {
    name: 'picture-entry',
    resolveId: id => (id === entry ? `\0${entry}` : undefined),
    load: id =>
      id === `\0${entry}`
        ? `import { openControls } from ${JSON.stringify(resolve('scripts/picture/page.ts'))}; globalThis.controls = openControls({ ${loaders} });`
        : undefined,
  };
  // A development build, which contains the developers' tools.
  process.env.NODE_ENV = 'development';
  const made = await build({
    configFile: false,
    mode: 'development',
    logLevel: 'error',
    publicDir: false,
    base: './',
    plugins: [start],
    build: {
      write: false,
      minify: false,
      target: 'esnext',
      modulePreload: false,
      cssCodeSplit: false,
      reportCompressedSize: false,
      rolldownOptions: {
        input: entry,
        output: {
          codeSplitting: asBuilt,
          postBanner: compileAtOnce,
          entryFileNames: 'page.js',
          chunkFileNames: '[name]-[hash].js',
          assetFileNames: '[name][extname]',
        },
      },
    },
  });
  return new Map((made as Rolldown.RolldownOutput).output.map(file => [file.fileName, file.type === 'chunk' ? file.code : file.source]));
}

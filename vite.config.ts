import { resolve } from 'node:path';
import { defineConfig } from 'vite';
import { compileAtOnce } from './scripts/builds/compileAtOnce.ts';
import { nameByContent } from './scripts/builds/nameByContent.ts';
import { onlyOwnHost } from './scripts/builds/onlyOwnHost.ts';
import { builtContent } from './scripts/content/built.ts';

/** A build for another host or stage names its own settings file. */
const settings = process.env.BUILD_SETTINGS;

/** A start asks for few files: thirty small ones take a phone a tenth of a second. */
const groups = [
  { name: 'launch', tags: ['$initial' as const] },
  { name: 'login', test: /\/launch\/view\/LaunchHost\.ts$/ },
];

export default defineConfig({
  root: 'src/app',
  // The folder may be served from anywhere.
  base: './',
  publicDir: resolve(builtContent(), 'resources'),
  server: { host: '127.0.0.1', fs: { allow: [resolve('.')] } },
  plugins: [onlyOwnHost(settings ?? 'src/settings/thisBuild.ts'), nameByContent()],
  resolve: { alias: settings ? [{ find: /^.*\/thisBuild$/, replacement: resolve(settings) }] : [] },
  // Named here, they are prepared before the page asks; found later, they would make it load again.
  optimizeDeps: {
    include: [
      'pixi.js',
      'pixi.js/unsafe-eval',
      'fflate',
      'zzfx',
      '@noble/ciphers/aes.js',
      '@noble/hashes/legacy.js',
      '@noble/hashes/utils.js',
    ],
  },
  build: {
    outDir: resolve('dist'),
    emptyOutDir: true,
    target: 'es2022',
    chunkSizeWarningLimit: 1000,
    modulePreload: { polyfill: false },
    // A banner of the usual kind is lost when the script is made small.
    rolldownOptions: { output: { postBanner: compileAtOnce, codeSplitting: { groups } } },
  },
  cacheDir: resolve('node_modules/.vite'),
});

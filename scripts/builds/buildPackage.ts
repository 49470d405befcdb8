import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, extname, join, posix, resolve } from 'node:path';
import { build, type Plugin } from 'vite';
import { builtContent } from '../content/built';
import { filesBelow } from '../filesBelow';
import { cutNumbers } from '../fonts';
import { bareNames } from './bareNames';
import { onlyOwnHost } from './onlyOwnHost';

/** The hosts that take a package of scripts instead of a page. */
export const packaged = ['WECHAT_GAME', 'BYTEDANCE_MINI_GAME'];
export const isPackaged = (platform = ''): boolean => packaged.includes(platform);

/** The largest sizes in bytes that hosts accept: for the main package, which starts the game, and for all packages together. */
const limits = { main: 4 * 2 ** 20, all: 20 * 2 ** 20 };
const kinds = ['.js', '.json', '.ttf'];
const sdkFile = 'sdk.js';
const settings = 'scripts/builds/settings.ts';
const room = resolve('src/app/miniGame');

export interface PackageSizes {
  main: number;
  all: number;
}

/** Builds the client for a mini-game host, as a folder for the host's own tool. */
export async function buildPackage(folder: string): Promise<PackageSizes> {
  const { SDK_FILE, VITE_APP_ID = '', VITE_PLATFORM } = process.env;
  const sdk = SDK_FILE && readFileSync(SDK_FILE);
  clear(folder);
  const write = (file: string, content: string | Uint8Array): void => {
    mkdirSync(dirname(join(folder, file)), { recursive: true });
    writeFileSync(join(folder, file), content);
  };
  // Written first, so that `clear` recognises the folder even after a failed build.
  write('game.json', json(gameFile(VITE_PLATFORM === 'BYTEDANCE_MINI_GAME')));
  write('project.config.json', json(projectFile(VITE_APP_ID)));
  await build({
    configFile: false,
    root: 'src/app',
    publicDir: false,
    logLevel: 'error',
    plugins: [onlyOwnHost(settings), waitForSubpackage],
    resolve: { alias: [{ find: /^.*\/thisBuild$/, replacement: resolve(settings) }] },
    build: {
      lib: { entry: join(room, 'main.ts'), formats: ['cjs'] },
      outDir: resolve(folder),
      target: 'safari15',
      minify: true,
      rolldownOptions: {
        transform: { inject: Object.fromEntries(bareNames.map(name => [name, [join(room, 'globals.ts'), name]])) },
        output: {
          dynamicImportInCjs: false,
          entryFileNames: 'game.js',
          chunkFileNames: ({ name }) => (name === 'launch' || name === 'rolldown-runtime' ? '[name].js' : 'game/[name].js'),
          codeSplitting: { groups: [{ name: 'launch', tags: ['$initial' as const] }] },
          banner: ({ name }) => (name === 'launch' ? hostNames : ''),
          // In a block, scripts may use short names such as `tt`, even if the host passes its own object to them by that name.
          postBanner: '{',
          postFooter: '}',
        },
      },
    },
  });
  if (sdk) {
    write(sdkFile, sdk);
    write('game.js', `require("./sdk.js");\n${readFileSync(join(folder, 'game.js'), 'utf8')}`);
  }
  // Hosts run this file when the package has loaded.
  write('game/game.js', '');
  write('fonts/number.ttf', await cutNumbers());
  cpSync(join(builtContent(), 'resources'), join(folder, 'game/data'), { recursive: true });
  return checkPackage(folder);
}

/** Removes an earlier build. Files that the host's tool keeps there for the developer stay. */
function clear(folder: string): void {
  const files = existsSync(folder) ? readdirSync(folder) : [];
  if (files.length && !files.includes('game.json'))
    throw new Error(`${folder} holds something other than a package: empty it, or name another folder with --out`);
  for (const file of files) if (file !== 'project.private.config.json') rmSync(join(folder, file), { recursive: true });
}

/** Replaces global names in the game's own code by those of `globals.ts`. */
const hostNames = `const hostNames = {
  wx: typeof wx === 'undefined' ? undefined : wx, tt: typeof tt === 'undefined' ? undefined : tt,
  global: typeof GameGlobal === 'undefined' ? null : GameGlobal,
  setTimeout, clearTimeout, setInterval, clearInterval, requestAnimationFrame, cancelAnimationFrame };`;

const waitForSubpackage: Plugin = {
  name: 'wait-for-subpackage',
  enforce: 'post',
  transform(code) {
    const waiting = code.replace(/\bimport\((["'`][^"'`]+["'`])\)/g, 'fromSubpackage(() => $&)');
    return waiting === code ? undefined : `import { fromSubpackage } from ${JSON.stringify(join(room, 'subpackage.ts'))};\n${waiting}`;
  },
};

const megabytes = (bytes: number): string => `${(bytes / 2 ** 20).toFixed(2)} MB`;
export const describePackage = ({ main, all }: PackageSizes): string =>
  `a package for the host's own tool; main part ${megabytes(main)}, all ${megabytes(all)}`;

const json = (content: object): string => `${JSON.stringify(content, null, 2)}\n`;
/**
 * The host's own settings, whose names differ between families of hosts. Without the second setting, iPhones don't compile the scripts, and
 * show a third of the frames.
 */
const gameFile = (isByteDance: boolean) => ({
  deviceOrientation: 'portrait',
  showStatusBar: false,
  [isByteDance ? 'enableIOSHighPerformanceMode' : 'iOSHighPerformance']: true,
  [isByteDance ? 'subPackages' : 'subpackages']: [{ name: 'game', root: 'game/' }],
});
const projectFile = (appid: string) => ({
  appid,
  projectname: 'hero-collector',
  compileType: 'game',
  // The scripts are complete. The host's tool must not change them, since it can't follow how they are loaded.
  setting: { es6: false, minified: false, postcss: false, urlCheck: true, ignoreUploadUnusedFiles: false, ignoreDevUnusedFiles: false },
});

const isMain = (file: string): boolean => !file.startsWith('game/');

/**
 * Code that hosts refuse. `Function(` with these first arguments belongs to PixiJS, which tests whether it may generate code, and also
 * works without.
 */
const missing = /\bimport\(|\bimport\.meta\b|\beval\(|\bFunction\((?!.(?:param1|uv|r|ud|ps).,)|\(\?<[=!]/g;

/** Finds code and sizes that a host would refuse, or that would fail only when the game runs. */
export function checkPackage(folder: string): PackageSizes {
  const files = filesBelow(folder);
  const sizes = { main: 0, all: 0 };
  for (const file of files) {
    const { size } = statSync(join(folder, file));
    sizes.all += size;
    if (isMain(file)) sizes.main += size;
  }
  const problems = files.filter(file => !kinds.includes(extname(file))).map(file => `${file} is of a kind that hosts refuse`);
  for (const file of files.filter(file => file.endsWith('.js'))) {
    const code = readFileSync(join(folder, file), 'utf8');
    // The publisher's SDK is made for these hosts.
    for (const [word] of file === sdkFile ? [] : code.matchAll(missing))
      problems.push(`${file} has ${word}, which hosts or older phones lack`);
    for (const [, late, wanted] of code.matchAll(/(=>\s*)?\brequire\(["'`]([^"'`]+)["'`]\)/g)) {
      const found = posix.join(posix.dirname(file), wanted);
      if (!files.includes(found)) problems.push(`${file} asks for ${wanted}, which isn't there`);
      else if (!late && isMain(file) && !isMain(found)) problems.push(`${file} asks at once for ${wanted}, which comes later`);
    }
  }
  for (const part of ['main', 'all'] as const)
    if (sizes[part] > limits[part]) problems.push(`${part}: ${sizes[part]} bytes are more than the hosts' ${limits[part]}`);
  if (problems.length) throw new Error(['The package would not run:', ...problems].join('\n  '));
  return sizes;
}

/**
 * Checks which file imports which. At run time a room may only import rooms that stand before it. Nothing may import in a circle, only one
 * folder may know the renderer, and nobody may import a prefab. Type-only imports may go anywhere.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path/posix';
import { pathToFileURL } from 'node:url';
import manifest from '../../package.json' with { type: 'json' };

const rooms = [
  'src/engine',
  'src/protocol',
  'src/settings',
  'src/framework',
  'src/net',
  'src/ui',
  'src/player',
  'src/activities/core',
  'src/tasks/core',
  'src/platform',
  'src/launch',
  'src/items',
  'src/map',
  'src/battle',
  'src/world',
  'src/heroes',
  'src/equipment',
  'src/modes',
  'src/social',
  'src/tasks',
  'src/shop',
  'src/activities',
  'src/tools',
  'assets/resources',
  'src/app',
];

/** The files of the sample world that players' scripts may contain, and why. All other content reaches them as tables. */
const authored: Record<string, string> = {
  'content/world': 'heroes, monsters, buildings and places are painted by their ids',
  'content/battle/looks/bullets': 'a bullet is painted by its id',
  'content/battle/looks/motions': "a giant's skeleton moves as the recorded animations do",
  'content/dragonNest/levels': 'the three dragons are painted in their order',
  'content/formulas': 'heroes of the sandbox are as strong as in the game',
  'content/items/items': 'the card that renames a player is shown by its id',
  'content/items/ways': 'each way to an item has a picture',
  'content/map/looks': 'houses, chests and workers are painted by their ids',
  'content/social/titles': 'a title is painted with its name and quality',
};

/** The room whose folder holds the file. Of nested rooms, the inner one. */
function roomOf(file: string): string | undefined {
  return rooms.filter(r => file.startsWith(`${r}/`)).sort((a, b) => b.length - a.length)[0];
}

const statement = /(?:^|[;\n])\s*(?:import|export)\s+(?!type\b)(?:[\w$*\s{},]*?\sfrom\s*)?['"]([^'"]+)['"]/g;

/** Finds dynamic imports. They can't close a circle, but must follow the order of rooms. */
const lazy = /(?<!typeof )\bimport\(\s*['"]([^'"]+)['"]/g;

function runtimeImports(source: string): { atOnce: string[]; later: string[] } {
  const code = source.replace(/\/\*[\s\S]*?\*\//g, '').replace(/^\s*\/\/.*$/gm, '');
  return { atOnce: [...code.matchAll(statement)].map(m => m[1]), later: [...code.matchAll(lazy)].map(m => m[1]) };
}

function listSources(root: string, folders: readonly string[]): string[] {
  const found: string[] = [];
  const walk = (folder: string): void => {
    for (const entry of readdirSync(join(root, folder), { withFileTypes: true })) {
      const path = `${folder}/${entry.name}`;
      if (entry.isDirectory()) walk(path);
      else if (/\.ts$/.test(entry.name) && !/\.(test|d)\.ts$/.test(entry.name)) found.push(path);
    }
  };
  for (const folder of folders) if (statSync(join(root, folder), { throwIfNoEntry: false })) walk(folder);
  return found;
}

/** Import shortcuts such as "#engine/*", from package.json. */
const shortcuts: Record<string, string> = manifest.imports;

function resolveImport(from: string, target: string, exists: (file: string) => boolean): string | undefined {
  const [, shortcut, rest] = /^(#\w+)\/(.*)$/.exec(target) ?? [];
  if (shortcut) return [join(shortcuts[`${shortcut}/*`]?.replace('*', rest) ?? '')].find(exists);
  if (!target.startsWith('.')) return undefined;
  const path = join(dirname(from), target.replace(/\?.*$/, ''));
  return [path, `${path}.ts`, `${path}/index.ts`].find(exists);
}

/** The project's files that a source imports at run time. */
export const importedFiles = (file: string, source: string, exists: (file: string) => boolean): string[] =>
  Object.values(runtimeImports(source))
    .flat()
    .flatMap(target => resolveImport(file, target, exists) ?? []);

/**
 * Returns an error if the client imports the peer, tests, scripts or the sample world. Their code would end up in the players' scripts,
 * where much of it can't even load.
 */
function checkOrigin(file: string, target: string): string | undefined {
  if (/\.testing\.ts$/.test(file)) return undefined;
  if (target.startsWith('#peer/'))
    return `${file} imports ${target}: the peer is no part of the client. Ask it by a message, or import the type alone`;
  if (/^#(tests|scripts)\//.test(target))
    return `${file} imports ${target}: that is no part of the client. Move what both need into src, or import the type alone`;
  if (!target.startsWith('#content/') || target.slice(1) in authored) return undefined;
  return `${file} imports ${target}: read its table, or enter it with the reason in \`authored\` of scripts/checks/imports.ts`;
}

function checkDirection(from: string, to: string): string | undefined {
  const here = roomOf(from);
  const there = roomOf(to);
  if (!here || !there || here === there) return undefined;
  if (there === 'assets/resources' && here !== 'src/app') return `${from} imports ${to}: reach a prefab by its path`;
  if (rooms.indexOf(there) < rooms.indexOf(here)) return undefined;
  return `${from} imports ${to}, a room that stands later: call it through \`services\`, or import the type alone`;
}

/** Finds the files of import circles, by depth-first search. */
export function findCircles(graph: ReadonlyMap<string, readonly string[]>): string[][] {
  const circles: string[][] = [];
  const state = new Map<string, 'open' | 'done'>();
  const path: string[] = [];
  const visit = (file: string): void => {
    state.set(file, 'open');
    path.push(file);
    for (const next of graph.get(file) ?? []) {
      if (state.get(next) === 'open') circles.push([...path.slice(path.indexOf(next)), next]);
      else if (!state.has(next)) visit(next);
    }
    path.pop();
    state.set(file, 'done');
  };
  for (const file of graph.keys()) if (!state.has(file)) visit(file);
  return circles;
}

export function checkImports(root: string, folders: readonly string[] = ['src', 'assets']): string[] {
  const files = new Set(listSources(root, folders));
  const problems: string[] = [];
  const graph = new Map<string, string[]>();
  for (const file of files) {
    const edges: string[] = [];
    const { atOnce, later } = runtimeImports(readFileSync(join(root, file), 'utf8'));
    for (const target of [...atOnce, ...later]) {
      if (target === 'pixi.js' && !file.startsWith('src/engine/pixi/')) problems.push(`${file} imports pixi.js: only src/engine/pixi may`);
      if (target.startsWith('../../')) problems.push(`${file} climbs to ${target}: name its room, as in '#engine/node'`);
      const foreign = checkOrigin(file, target);
      if (foreign) problems.push(foreign);
      const to = resolveImport(file, target, path => files.has(path));
      if (!to) continue;
      if (atOnce.includes(target)) edges.push(to);
      const wrong = checkDirection(file, to);
      if (wrong) problems.push(wrong);
    }
    graph.set(file, edges);
  }
  for (const circle of findCircles(graph)) {
    problems.push(`imports in a circle: ${circle.join(' -> ')}. Move what both need into an earlier file, or import the type alone`);
  }
  return problems;
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? '').href) {
  const problems = checkImports('.');
  for (const p of problems) console.error(p);
  process.exitCode = problems.length ? 1 : 0;
}

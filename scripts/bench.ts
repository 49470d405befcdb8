/**
 * `npm run bench` measures everything in `bench/` as ratios taken side by side. Words choose measures; `-- --json` prints one object, by
 * name. Each file runs in its own process, since code loaded by one file would slow the others.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Measure } from '../bench/measure';

type Result = Pick<Measure, 'name' | 'goal' | 'better'> & { ratio: number };

const folder = new URL('../bench/', import.meta.url);
const args = process.argv.slice(2);
if (args[0]?.startsWith('file:')) await measureFile(args[0].slice(5), args.slice(1));
else if (args.some(word => word.startsWith('-') && word !== '--json')) {
  console.error('npm run bench -- [--json] [WORD …]   all measures, or those with one of the words in their names');
  process.exit(2);
} else {
  // Loaded here only, so that the measuring processes don't load it.
  (await import('./content/build')).buildContent();
  await (await import('./fonts')).buildFonts();
  measureAll();
}

/**
 * Node's options for the memory of new objects. With little of it, garbage collections hit one side of a comparison by chance. `content.ts`
 * keeps a browser's size: with a larger one, its longest block would be a collection.
 */
function memoryOptions(file: string): string[] {
  return file === 'content.ts' ? [] : ['--max-semi-space-size=64'];
}

function measureAll(): void {
  const words = args.filter(a => !a.startsWith('-'));
  const asJson = args.includes('--json');
  const results: Record<string, Omit<Result, 'name'>> = {};
  let failed = false;
  // Files that end in "Page" run in a browser, and hold no list of measures.
  for (const file of readdirSync(folder).filter(f => /(?<!Page)\.ts$/.test(f))) {
    const command = [...memoryOptions(file), ...process.execArgv, fileURLToPath(import.meta.url), `file:${file}`, ...words];
    const { stdout, status } = spawnSync(process.execPath, command, { encoding: 'utf8', stdio: ['ignore', 'pipe', 'inherit'] });
    failed ||= status !== 0;
    for (const line of stdout.split('\n').filter(l => l.startsWith('{'))) {
      const { name, ...result } = JSON.parse(line) as Result;
      results[name] = result;
      if (!asJson) print(name, result);
    }
  }
  if (asJson) console.log(JSON.stringify(results, null, 2));
  else if (!failed && Object.keys(results).length === 0) console.error(`no measure has ${words.join(' or ')} in its name`);
  process.exitCode = failed ? 1 : 0;
}

function print(name: string, { ratio, goal, better }: Omit<Result, 'name'>): void {
  const met = better === 'lower' ? ratio <= goal : ratio >= goal;
  console.log(`${met ? 'ok  ' : 'MISS'} ${ratio.toFixed(3).padStart(9)}  (goal ${better === 'lower' ? '≤' : '≥'} ${goal})  ${name}`);
}

async function measureFile(file: string, words: readonly string[]): Promise<void> {
  const module = (await import(new URL(file, folder).href)) as Record<string, unknown>;
  const measures = Object.keys(module).filter(name => name.endsWith('Measures'));
  for (const { name, goal, better, run } of measures.flatMap(list => module[list] as Measure[])) {
    if (words.length === 0 || words.some(word => name.includes(word)))
      console.log(JSON.stringify({ name, goal, better, ratio: await run() }));
  }
  process.exit(0);
}

import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

/**
 * Makes the typed side of the protocol, src/protocol/gen/, from the schema files. `--check` writes nothing and fails
 * when what is there isn't current.
 */
const protocol = join(dirname(fileURLToPath(import.meta.url)), '../../src/protocol');
const schema = join(protocol, 'schema');
const output = join(protocol, 'gen');

const check = process.argv.includes('--check');
if (check || !isCurrent()) await generate();

async function generate(): Promise<void> {
  const started = performance.now();
  const { generateFiles } = await import('./generateFiles');
  const files = generateFiles(readSchema());
  const stale = update(files);
  if (check && stale.length > 0) {
    console.error(`The protocol's generated files are not current: ${stale.join(', ')}\nRun: npx tsx scripts/protocol/generate.ts`);
    process.exitCode = 1;
  } else if (!check) console.log(`protocol: ${files.size} files in ${Math.round(performance.now() - started)} ms`);
}

function readSchema(): Map<string, string> {
  return new Map(schemaFiles().map(name => [name, readFileSync(join(schema, name), 'utf8')]));
}

function schemaFiles(): string[] {
  const names = readdirSync(schema, { recursive: true, encoding: 'utf8' });
  return names
    .map(name => name.replaceAll('\\', '/'))
    .filter(name => name.endsWith('.proto'))
    .sort();
}

/** Whether nothing that the generated files are made of has changed since they were written. */
function isCurrent(): boolean {
  try {
    const sources = [schema, join(schema, 'tables'), ...schemaFiles().map(name => join(schema, name))];
    const scripts = ['generate.ts', 'generateFiles.ts'].map(name => join(dirname(fileURLToPath(import.meta.url)), name));
    const newest = Math.max(...[...sources, ...scripts].map(path => statSync(path).mtimeMs));
    return statSync(join(output, 'all.gen.ts')).mtimeMs > newest;
  } catch {
    return false;
  }
}

/** Brings the folder to the given files and names those that differed. */
function update(files: Map<string, string>): string[] {
  mkdirSync(output, { recursive: true });
  const stale: string[] = [];
  for (const [name, text] of files) {
    const path = join(output, name);
    if (readIfThere(path) !== text) stale.push(name);
    // The list of all files is written each time: its age tells when this script last ran.
    else if (name !== 'all.gen.ts') continue;
    if (!check) writeFileSync(path, text);
  }
  for (const name of readdirSync(output).filter(name => !files.has(name))) {
    stale.push(name);
    if (!check) rmSync(join(output, name));
  }
  return stale;
}

function readIfThere(path: string): string | null {
  try {
    return readFileSync(path, 'utf8');
  } catch {
    return null;
  }
}

import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { schemaFolder as schema, schemaFiles } from './schemaFiles';

/** Generates the typed side of the protocol, src/protocol/gen/, from the schema files. Commands that need it run this first. */
const protocol = join(dirname(fileURLToPath(import.meta.url)), '../../src/protocol');
const output = join(protocol, 'gen');

if (!isCurrent()) await generate();

async function generate(): Promise<void> {
  const started = performance.now();
  const { generateFiles } = await import('./generateFiles');
  const files = generateFiles(readSchema());
  update(files);
  console.log(`protocol: ${files.size} files in ${Math.round(performance.now() - started)} ms`);
}

function readSchema(): Map<string, string> {
  return new Map(schemaFiles().map(name => [name, readFileSync(join(schema, name), 'utf8')]));
}

/** Whether the generated files are newer than everything that they are made from. */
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

/** Writes the given files to the folder, and removes all others. Unchanged files keep their date, so that nothing is rebuilt for them. */
function update(files: Map<string, string>): void {
  mkdirSync(output, { recursive: true });
  for (const [name, text] of files) {
    const path = join(output, name);
    // The list of all files is always written. Its date is the time of the last run.
    if (name === 'all.gen.ts' || readIfThere(path) !== text) writeFileSync(path, text);
  }
  for (const name of readdirSync(output)) if (!files.has(name)) rmSync(join(output, name));
}

function readIfThere(path: string): string | null {
  try {
    return readFileSync(path, 'utf8');
  } catch {
    return null;
  }
}

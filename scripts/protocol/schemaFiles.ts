import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const schemaFolder = fileURLToPath(new URL('../../src/protocol/schema', import.meta.url));

/** The schema files, by their paths below the folder. */
export function schemaFiles(): string[] {
  return readdirSync(schemaFolder, { recursive: true, encoding: 'utf8' })
    .map(name => name.replaceAll('\\', '/'))
    .filter(name => name.endsWith('.proto') && name !== 'options.proto')
    .sort();
}

import { fileURLToPath } from 'node:url';
import { filesBelow } from '../filesBelow';

export const schemaFolder = fileURLToPath(new URL('../../src/protocol/schema', import.meta.url));

/** The schema files, by their paths below the folder. */
export function schemaFiles(): string[] {
  return filesBelow(schemaFolder)
    .filter(name => name.endsWith('.proto') && name !== 'options.proto')
    .sort();
}

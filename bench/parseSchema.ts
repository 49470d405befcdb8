import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import protobuf from 'protobufjs';

/** Our message definitions as protobufjs reads them, to be measured against. */
export function parseSchema(names: readonly string[]): protobuf.Root {
  const root = new protobuf.Root();
  for (const name of names) {
    const path = join(import.meta.dirname, `../src/protocol/schema/${name}.proto`);
    protobuf.parse(readFileSync(path, 'utf8'), root, { keepCase: true });
  }
  return root;
}

import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import { schemaFiles, schemaFolder } from '#scripts/protocol/schemaFiles';

/** The protocol's schema as parsed by protobufjs, for comparison. */
export function parseSchema(): protobuf.Root {
  const root = new protobuf.Root();
  for (const file of schemaFiles()) protobuf.parse(readFileSync(join(schemaFolder, file), 'utf8'), root, { keepCase: true });
  return root;
}

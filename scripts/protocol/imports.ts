/**
 * Adds missing imports to the schema files. Our generator reads all files together and doesn't need them, but `protoc` does, which a server
 * would use.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import { findCircles } from '../checks/imports';
import { schemaFiles, schemaFolder } from './schemaFiles';

/**
 * All files are parsed before the first is changed, since the home of a type can be any of them.
 */
const files = schemaFiles().map(name => {
  const text = readFileSync(join(schemaFolder, name), 'utf8');
  const { package: packageName = '', root } = protobuf.parse(text, { keepCase: true });
  return { name, text, packageName, members: (root.lookup(packageName) as protobuf.Namespace).nestedArray };
});
const homes = new Map(files.flatMap(({ name, packageName, members }) => members.map(member => [`${packageName}.${member.name}`, name])));

const graph = new Map<string, string[]>();
const reasons = new Map<string, Set<string>>();
for (const { name, text, packageName, members } of files) {
  // This file is missing from `schemaFiles`, so no type leads to it. An indented option line shows
  // that it is needed.
  const needed = new Set(/^ +option \(/m.test(text) ? ['options.proto'] : []);
  for (const { type } of members.flatMap(member => (member instanceof protobuf.Type ? member.fieldsArray : []))) {
    // Looks in the file's own package first, then takes the type as a full name. Scalars have no
    // home and are skipped below.
    const home = homes.get(`${packageName}.${type}`) ?? homes.get(type.replace(/^\./, ''));
    if (!home || home === name) continue;
    needed.add(home);
    reasons.set(`${name} ${home}`, (reasons.get(`${name} ${home}`) ?? new Set<string>()).add(type));
  }
  graph.set(name, [...needed].sort());
  const lines = graph.get(name)!.map(home => `import "${home}";\n`);
  // Replaces the block of imports right after the package line. As the names are sorted, a second
  // run yields the same text and writes nothing.
  const fresh = text.replace(/^(package .*;\n)(\n(import .*;\n)+)?/m, `$1${lines.length ? '\n' : ''}${lines.join('')}`);
  if (fresh !== text) writeFileSync(join(schemaFolder, name), fresh);
}

for (const circle of findCircles(graph)) {
  // Every step of a circle has a reason: only options.proto is needed without one, and nothing
  // leads on from there.
  const steps = circle.slice(1).map((next, i) => `${circle[i]} needs ${[...reasons.get(`${circle[i]} ${next}`)!].join(', ')} of ${next}`);
  console.error(`a circle, which protoc refuses; move one of these to a file that both import:\n  ${steps.join('\n  ')}`);
  process.exitCode = 1;
}

import type { Node } from '#engine/node';

/** Records a fault. The text says what is wrong, and where. */
export type Note = (fault: string) => void;

/** Files that only pass a call on. */
const messengers =
  /\/(tests\/play\/watch|framework\/(log|bus|clock|base|text)|node_modules)\/|\/(emitter|node|\w*Time|developer)\.ts|^node:/;

/** The file and line from which the client's own code made the call, or threw the error. */
export function placeOf({ stack = '' }: Error = new Error()): string {
  const frames = [...stack.matchAll(/^\s+at (?:.*\()?(\S+\.ts):(\d+)/gm)];
  const [, file, line] = frames.find(([, path]) => !messengers.test(path)) ?? [];
  return file ? ` (${/(?:src|assets|content|peer|tests)\/.*/.exec(file)?.[0] ?? file}:${line})` : '';
}

/** The name of the file from which the client's own code made the call. Cheap, since no stack is written out. */
export function callingFile(): string | undefined {
  const { prepareStackTrace } = Error;
  Error.prepareStackTrace = (_, sites) => sites.map(site => site.getFileName()).find(file => file && !messengers.test(file)) ?? '';
  const file = new Error().stack!;
  Error.prepareStackTrace = prepareStackTrace;
  return /(\w+)\.ts$/.exec(file)?.[1];
}

const layer = /^(Launch|Root|UIScene|UICanvas|Menu|Content|Popup|Novice|Transition|Top|Dev)$/;

/** The path of a node's names, beginning with its view. A nameless node is called by the field in which a component holds it. */
export function pathOf(node: Node): string {
  const names: string[] = [];
  for (let at: Node | null = node; at; at = at.parent) names.unshift(at.name || partName(at));
  return names.filter(name => name && !layer.test(name)).join('/');
}

function partName(node: Node): string {
  for (let above = node.parent; above; above = above.parent)
    for (const owner of above.components)
      for (const [name, part] of Object.entries(owner)) if (part === node || (part && node.components.includes(part))) return name;
  return '';
}

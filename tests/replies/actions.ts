import { commandMap, kindOf } from '#net/commands';
import { pb } from '#protocol/pb';

/** All requests that change something on the server, as the schema marks them. */
export const actions: ReadonlySet<string> = new Set(
  Object.values(pb.CMD).flatMap((command: number) => (kindOf(command) === 'ACTS' ? commandMap.get(command)!.typeName : [])),
);

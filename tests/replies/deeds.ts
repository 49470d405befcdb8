import { commandMap, kindOf } from '#net/commands';
import { pb } from '#protocol/pb';

/** All requests that the schema says to act on the server. */
export const deeds: ReadonlySet<string> = new Set(
  Object.values(pb.CMD).flatMap((command: number) => (kindOf(command) === 'ACTS' ? commandMap.get(command)!.typeName : [])),
);

import { pb_texts } from './gen/all.gen';
import { Namespace } from './namespace';

/** Message classes and enumerations of the game protocol. The generated files add them, subsystem by subsystem. */
export interface ProtocolMembers {
  readonly CMD: Commands;
}

/** Command numbers. Commands of server pushes lie between the two bounds. */
export interface Commands {
  readonly BROADCAST_CMD_START: 50000;
  readonly BROADCAST_CMD_END: 60000;
}

export declare namespace pb {
  type CMD = number;
}

export const gameProtocol = new Namespace(pb_texts);
gameProtocol.add('CMD', commandNumbers());

/** The game protocol: `new pb.HeartBeatReq()`, `pb.PropInfo.decode(bytes)`, `pb.MAP_TYPE.MAP_TYPE_WORLD`. */
export const pb = gameProtocol.members as unknown as ProtocolMembers;

function commandNumbers(): Commands {
  const numbers: Record<string, number> = { BROADCAST_CMD_START: 50000, BROADCAST_CMD_END: 60000 };
  for (const { number, name } of gameProtocol.commands.values()) {
    numbers[name] = number;
    if (name.endsWith('_REQ')) numbers[name.replace(/REQ$/, 'RSP')] = number + 1;
  }
  return numbers as unknown as Commands;
}

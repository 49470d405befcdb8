import type { MessageClass } from '#protocol/message';
import type { RequestKind } from '#protocol/namespace';
import { gameProtocol, pb } from '#protocol/pb';

const classes = pb as unknown as Readonly<Record<string, MessageClass | undefined>>;

/** Reduces the names of a command and its message to the same key. */
const bindingKey = (name: string): string => name.toLowerCase().replaceAll('_', '');
const commandKey = (command: string): string =>
  bindingKey(command.startsWith('GAME_CMD_') ? command.slice('GAME_CMD_'.length) : command.replace('BROADCAST_CMD', 'BROADCAST'));

/** Message names by command. The classes are built on first use. */
const messageNames = new Map<number, string>();
const commandNumbers = new Map<string, number>();

const messages = new Map<string, string>();
for (const name in pb) if (/^Broadcast|Re[qs]$|Rsp$/.test(name)) messages.set(bindingKey(name), name);
for (const [command, number] of Object.entries(pb.CMD as unknown as Record<string, number>)) {
  const message = messages.get(commandKey(command));
  if (message === undefined) continue;
  messageNames.set(number, message);
  commandNumbers.set(message, number);
}

/** Message classes by command: `GAME_CMD_GET_MAIL_LIST_REQ` is `GetMailListReq`, `BROADCAST_CMD_BAN_USER` is `BroadcastBanUser`. */
export const commandMap = {
  has: (command: number): boolean => messageNames.has(command),
  get(command: number): MessageClass | undefined {
    const name = messageNames.get(command);
    return name === undefined ? undefined : classes[name];
  },
};

/** Whether a request reads data (`ASKS`), changes something (`ACTS`) or only reports (`TELLS`). */
export const kindOf = (command: number): RequestKind => gameProtocol.kindOf(messageNames.get(command) ?? '');

/** True for an action that only sets a value, such as leader, lock or title: its reply contains no gain, price or order. */
export function isChoice(command: number): boolean {
  const Reply = commandMap.get(command + 1);
  const reply = Reply ? new Reply() : {};
  return !['Rewards', 'Reward', 'Costs', 'CostRewards', 'OrderID'].some(field => field in reply);
}

/** The command of a message; undefined if it is no message of the game server. */
export function commandOf(message: object): number | undefined {
  const type = message.constructor as MessageClass;
  const command = commandNumbers.get(type.typeName);
  // Other protocols have messages of the same names.
  return command !== undefined && classes[type.typeName] === type ? command : undefined;
}

export const messageName = (message: object): string => (message.constructor as MessageClass).typeName ?? message.constructor.name;

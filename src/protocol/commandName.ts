/**
 * The command of a request, reply or push: `GetIMInfoReq` is `GAME_CMD_GET_IM_INFO_REQ` and `BroadcastBanUser` is
 * `BROADCAST_CMD_BAN_USER`. A schema names a command itself where its words part differently.
 */
export function commandName(messageName: string): string {
  const words = messageName
    .replace(/([a-z0-9])([A-Z])/g, '$1_$2')
    .replace(/([A-Z])([A-Z][a-z])/g, '$1_$2')
    .toUpperCase();
  return words.startsWith('BROADCAST_') ? words.replace('BROADCAST_', 'BROADCAST_CMD_') : `GAME_CMD_${words}`;
}

/**
 * The commands of requests, replies and pushes: `GetIMInfoReq` is `GAME_CMD_GET_IM_INFO_REQ` and `BroadcastBanUser` is
 * `BROADCAST_CMD_BAN_USER`. All at once, since a few hundred names one by one would delay the start.
 */
export function commandNames(messages: readonly string[]): string[] {
  const words = messages
    .join()
    .replace(/([a-z0-9])([A-Z])/g, '$1_$2')
    .replace(/([A-Z])([A-Z][a-z])/g, '$1_$2');
  return words
    .toUpperCase()
    .split(',')
    .map(name => (name.startsWith('BROADCAST_') ? `BROADCAST_CMD_${name.slice(10)}` : `GAME_CMD_${name}`));
}

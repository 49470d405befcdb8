/**
 * Derives command names from message names: `GetIMInfoReq` gives `GAME_CMD_GET_IM_INFO_REQ`, `BroadcastBanUser` gives
 * `BROADCAST_CMD_BAN_USER`. Takes all messages at once, since a few hundred separate calls would delay the start.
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

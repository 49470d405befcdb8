import { ChatConst } from '#social/chat/ChatConst';
import type { Player } from '../Player';
import type { SimulatedPlayer } from '../rules/simulatedPlayers';
import { guildOf } from './Guilds';

const { GUILD_CHAT_ROOM_PREFIX: PREFIX } = ChatConst;
const lines = ['今天的公会任务都做了吗？', '做完啦，顺手砍了一车木头。', '攒着别花，公会升级的时候要捐的。'];

export const isGuildRoom = (roomID: string): boolean => roomID.startsWith(PREFIX);
/** True if the player may enter the room. A guild's room is open only to its members. */
export const isRoomOpenTo = (player: Player, roomID: string): boolean => !isGuildRoom(roomID) || roomID === PREFIX + guildOf(player)?.id;

/** Messages that simulated members sent before the player entered, with their age in seconds. */
export function earlierTalk(player: Player): { speaker: SimulatedPlayer; text: string; age: number }[] {
  const seats = guildOf(player)?.seats ?? [];
  const speakers = seats.flatMap(({ roleID }) => player.server.simulatedPlayers.filter(({ brief }) => brief.RoleID === roleID));
  return speakers.slice(0, lines.length).map((speaker, i) => ({ speaker, text: lines[i], age: 3600 - 70 * i }));
}

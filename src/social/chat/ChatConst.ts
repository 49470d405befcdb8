/**
 * Numbers the chat channels and holds the prefixes from which the ids of their rooms are built.
 */
export const ChatType = { World: 0, Cross: 1, Guild: 2 } as const;
export type ChatType = (typeof ChatType)[keyof typeof ChatType];

export type ChannelKey = 'world' | 'cross' | 'guild';

export const ChatConst = {
  WORLD_CHAT_ROOM_PREFIX: 'world_',
  CROSS_CHAT_ROOM_PREFIX: 'cross_',
  CROSS_CHAT_ROOM_PREFIX_V2: 'cross_v2_',
  GUILD_CHAT_ROOM_PREFIX: 'guild_',
} as const;

/*
 * Converts the sender's data to bytes for an outgoing message, and reads such bytes back from
 * received ones. Writing takes the values from the player's and the selected server's data as they
 * are, while reading checks each field by itself, so one bad field doesn't spoil the others.
 */
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { str2utf8, utf82str } from '#framework/util/utf8';
import { PlayerModule } from '#player/PlayerModule';

/** The sender's data, which is attached to each message. */
export interface SenderCard {
  /**
   * The property names are also the JSON keys. After a renaming, cards from clients with the old
   * name would be read with that field empty.
   */
  name: string;
  uid: string;
  avatarFrameId: number;
  avatarUrl: string;
  avatar: number;
  serverId: number;
  serverName: string;
  serverIndex: number;
  titleId: number;
  roleId: string;
}

const logger = new Logger('ChatData');

export function writeOwnCard(): Uint8Array {
  const player = PlayerModule.Instance.Data;
  const server = services.ServerListModule.Data.SelectedServer;
  const card: SenderCard = {
    name: player.Name,
    uid: player.UID,
    avatarFrameId: player.AvatarFrameId,
    avatarUrl: player.AvatarUrl,
    avatar: player.Avatar,
    serverId: player.ServerID,
    serverName: server?.ServerName ?? '',
    serverIndex: server?.ServerIndex ?? 0,
    titleId: player.UserTittleID,
    roleId: player.RoleID,
  };
  return str2utf8(JSON.stringify(card));
}

const text = (value: unknown): string => (typeof value === 'string' ? value : '');
/**
 * Accepts positive whole numbers only, so -1, 2.5 and '7' all become 0.
 */
const count = (value: unknown): number => (typeof value === 'number' && Number.isSafeInteger(value) && value > 0 ? value : 0);
/**
 * Ids may arrive as numbers or strings: 1234 and '1234' both give '1234'.
 */
const id = (value: unknown): string => (typeof value === 'number' ? String(value) : text(value));

/**
 * Reads a sender's card. Other players may have put anything into it, so fields of the wrong type are left empty. Returns null if `bytes`
 * isn't a card.
 */
export function readCard(bytes: Uint8Array): SenderCard | null {
  let fields: { [Field in keyof SenderCard]?: unknown } | null;
  try {
    // Empty or broken bytes make the parser throw, which ends in null rather than in an empty
    // card.
    fields = JSON.parse(utf82str(bytes));
  } catch (error) {
    logger.info('消息ext', error);
    return null;
  }
  // JSON may also hold a bare number, null or a list. An empty object passes, and gives a card
  // with all fields empty.
  if (typeof fields !== 'object' || !fields || Array.isArray(fields)) return null;
  // Copies the known fields only. The avatar's address is kept only if it uses http or https.
  return {
    name: text(fields.name),
    uid: id(fields.uid),
    avatarFrameId: count(fields.avatarFrameId),
    avatarUrl: /^https?:\/\//i.test(text(fields.avatarUrl)) ? text(fields.avatarUrl) : '',
    avatar: count(fields.avatar),
    serverId: count(fields.serverId),
    serverName: text(fields.serverName),
    serverIndex: count(fields.serverIndex),
    titleId: count(fields.titleId),
    roleId: id(fields.roleId),
  };
}

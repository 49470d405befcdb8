import { getTimeDifference } from '#framework/text/utilityTexts';
import type { midplat_pb } from '#protocol/midplat_pb';
import type { ChatType } from './ChatConst';
import { ChatData } from './ChatData';

export const MAX_MESSAGES = 1000;

/** The latest messages of one channel. */
export class ChatChannel {
  readonly type: ChatType;
  /** The id of the channel's room; empty if the player has none. */
  roomID = '';
  /** The stored messages in order of arrival. Old ones are dropped. */
  readonly list: ChatData[] = [];
  /** Number of messages received so far, including dropped ones. */
  count = 0;
  /** Time (Unix seconds, device clock) of the player's last message in this channel. */
  sentAt: number | undefined;

  constructor(type: ChatType) {
    this.type = type;
  }

  /** Adds a message unless it is listed. A player who enters a room again gets its latest messages once more. */
  add(message: midplat_pb.PIMChatMsg): void {
    if (this.list.some(line => line.ID === message.ID && line.getTarget() === message.Target)) return;
    const label = getTimeDifference(this.list.at(-1)?.SendTime, message.SendTime * 1000);
    if (this.list.push(new ChatData(message, label, this.type)) > MAX_MESSAGES) this.list.shift();
    this.count++;
  }
  /** The messages that arrived after `count` had the given value. */
  since(count: number): ChatData[] {
    return this.list.slice(Math.max(0, this.list.length - (this.count - count)));
  }
  get newestValid(): ChatData | null {
    return this.list.findLast(line => line.getIsValid()) ?? null;
  }
}

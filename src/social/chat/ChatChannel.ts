import { getTimeDifference } from '#framework/text/utilityTexts';
import type { midplat_pb } from '#protocol/midplat_pb';
import type { ChatType } from './ChatConst';
import { ChatData } from './ChatData';

export const KEPT_LINES = 1000;

/** The newest lines of one channel. */
export class ChatChannel {
  readonly type: ChatType;
  /** The id of the channel's room; empty while the player has none. */
  roomID = '';
  /** The lines that are kept, the oldest first. */
  readonly list: ChatData[] = [];
  /** The number of all lines that ever came. */
  count = 0;
  /** When the player last wrote here, in seconds by the device's clock. */
  sentAt: number | undefined;

  constructor(type: ChatType) {
    this.type = type;
  }

  add(message: midplat_pb.PIMChatMsg): void {
    const label = getTimeDifference(this.list.at(-1)?.SendTime, message.SendTime * 1000);
    if (this.list.push(new ChatData(message, label, this.type)) > KEPT_LINES) this.list.shift();
    this.count++;
  }
  /** The lines that have come since `count` had this value. */
  since(count: number): ChatData[] {
    return this.list.slice(Math.max(0, this.list.length - (this.count - count)));
  }
  get newestValid(): ChatData | null {
    return this.list.findLast(line => line.getIsValid()) ?? null;
  }
}

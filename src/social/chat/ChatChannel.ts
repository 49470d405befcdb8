import { getTimeDifference } from '#framework/text/utilityTexts';
import type { midplat_pb } from '#protocol/midplat_pb';
import type { ChatType } from './ChatConst';
import { ChatData } from './ChatData';

export const KEPT_LINES = 1000;

/** The newest lines of one channel. */
export class ChatChannel {
  readonly type: ChatType;
  /** Empty while the player has no such room. */
  roomID = '';
  /** The oldest first. */
  readonly list: ChatData[] = [];
  /** Of all that ever came. */
  count = 0;
  /** Seconds by the device's clock. */
  sentAt: number | undefined;

  constructor(type: ChatType) {
    this.type = type;
  }

  add(message: midplat_pb.PIMChatMsg): void {
    const label = getTimeDifference(this.list.at(-1)?.SendTime, message.SendTime * 1000);
    if (this.list.push(new ChatData(message, label, this.type)) > KEPT_LINES) this.list.shift();
    this.count++;
  }
  /** What came since `count` was this. */
  since(count: number): ChatData[] {
    return this.list.slice(Math.max(0, this.list.length - (this.count - count)));
  }
  get newestValid(): ChatData | null {
    return this.list.findLast(line => line.getIsValid()) ?? null;
  }
}

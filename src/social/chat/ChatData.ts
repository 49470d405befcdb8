import { joinLines } from '#engine/text/lines';
import { BaseData } from '#framework/base/BaseData';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { cutText } from '#framework/text/cutText';
import { languages } from '#framework/text/languages';
import { ellipsisText } from '#framework/text/utilityTexts';
import { utf82str } from '#framework/util/utf8';
import { PlayerModule } from '#player/PlayerModule';
import type { midplat_pb } from '#protocol/midplat_pb';
import type { ChatType } from './ChatConst';
import { readCard, type SenderCard } from './senderCard';

/** Lengths in characters: shorter messages are padded, longer messages and names are cut. */
const textLengths = { shortest: 3, longest: 200, name: 16 };

const bubbleOf = (number: string) => ({
  bubble: `${ResourceConst.CHAT_VIEW_PATH}panel_tips_${number}_1`,
  arrow: `${ResourceConst.CHAT_VIEW_PATH}panel_tips_${number}_2`,
});
const bubbles = { own: bubbleOf('04'), others: bubbleOf('03') };

/** A message in a channel. */
export class ChatData extends BaseData {
  /** The id that the chat service has assigned. */
  readonly ID: string;
  readonly ChatType: ChatType;
  /** Time of sending, in Unix milliseconds. */
  readonly SendTime: number;
  private readonly card: SenderCard | null;
  /** Whether the card names the sender whom the service reports. If not, it was copied from another player. */
  private readonly isCardGenuine: boolean;
  private readonly content: string;
  private readonly timeLabel: string;
  private readonly target: string;

  constructor({ ID, Ext, Content, SrcUID, SendTime, Target }: midplat_pb.PIMChatMsg, timeLabel: string, type: ChatType) {
    super();
    this.ID = ID;
    this.ChatType = type;
    this.SendTime = SendTime * 1000;
    this.card = readCard(Ext);
    this.isCardGenuine = !SrcUID || SrcUID === this.card?.uid;
    const text = ellipsisText(joinLines(utf82str(Content)), textLengths.longest);
    this.content = text + '  '.repeat(Math.max(0, textLengths.shortest - text.length));
    this.timeLabel = timeLabel;
    this.target = Target;
  }

  getChatContent(): string {
    return this.content;
  }
  /** Whether the preview can show the message. False if the service has masked forbidden words with asterisks. */
  getIsValid(): boolean {
    return !this.content.includes('*');
  }
  getSendTimeStr(): string {
    return this.timeLabel;
  }
  /** The id of the chat room. */
  getTarget(): string {
    return this.target;
  }

  getIsSelft(): boolean {
    return this.isCardGenuine && this.card?.uid === PlayerModule.Instance.Data.UID;
  }
  getUserName(): string {
    return ellipsisText(this.card?.name ?? '', textLengths.name).replace(/\s+/g, ' ');
  }
  getUid(): string {
    return this.card?.uid ?? '';
  }
  getRoleID(): string {
    return (this.isCardGenuine && this.card?.roleId) || '';
  }
  /** The sender's server: its id, or its name if the card has no id. */
  getServerID(): number | string {
    return this.card?.serverId || (this.card?.serverName ?? '');
  }
  getServerName(): string {
    if (!this.card) return '';
    if (this.getIsSelft()) return `[${languages.yourSelf}]`;
    const { serverName, serverIndex } = this.card;
    return serverIndex
      ? `[${cutText(serverName, 2)}-${String(serverIndex).slice(0, 2)}]`
      : `[${ellipsisText(serverName, textLengths.name / 2)}]`;
  }
  getAvatar(): number {
    return this.card?.avatar ?? 0;
  }
  getAvatarUrl(): string {
    return this.card?.avatarUrl ?? '';
  }
  getAvatarFrameId(): number {
    return this.card?.avatarFrameId ?? 0;
  }
  get titleId(): number {
    return this.card?.titleId ?? 0;
  }
  getBubbleResource(): { bubble: string; arrow: string } {
    return this.getIsSelft() ? bubbles.own : bubbles.others;
  }
}

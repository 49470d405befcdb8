/*
 * Fills one row of the chat list from a message. Rows are reused, so onBindItem sets text,
 * visibility, colours and direction anew for every message instead of relying on what the row held
 * before. It delegates the sender, the guild title and the text to separate steps, then picks the
 * bubble and mirrors the row for the player's own messages. In operator mode, a click on the
 * portrait requests the sender's details and opens them.
 */
import { flexOf } from '#engine/layout/flex';
import type { Layout } from '#engine/layout/layout';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { GameSetting } from '#framework/util/GameSetting';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { type CommonHeadIcon, defaultAvatarID } from '#ui/widgets/props/CommonHeadIcon';
import { ChatType } from './ChatConst';
import type { ChatData } from './ChatData';
import { ChatModule } from './ChatModule';

const MAX_TEXT_WIDTH = 410;
const serverColours = { own: 0x1be645, others: 0xef5260 };
/** The portrait and frame for senders without their own. Needed since reused rows would keep those of their previous message. */
const plainLook = { avatar: defaultAvatarID, frame: 1 };
const leaders: readonly number[] = [pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_PRESIDENT, pb.GUILD_MEM_TITLE.GUILD_MEM_TITLE_VICE_PRESIDENT];

/** A message, whose row is as high as its text. The player's own messages are on the right. */
export class ChatItemView extends BaseComponent implements ListRow<ChatData> {
  sendTime!: Part<Label>;
  commonHeadIcon!: Part<CommonHeadIcon>;
  serveName!: Part<Label>;
  userName!: Part<Label>;
  messageContent!: Part<Label>;
  messageBubbleBox!: Part<Sprite>;
  messageBubbleBoxArrow!: Part<Sprite>;
  guildTittleSprite!: Part<Sprite>;
  /** The layouts whose order is reversed for the player's own messages. */
  sidedRows!: Part<readonly Layout[]>;

  onBindItem(_index: number, message: ChatData): void {
    const isOwn = message.getIsSelft();
    this.sendTime.string = message.getSendTimeStr();
    // An empty time label is deactivated, not just left blank.
    this.sendTime.node.active = this.sendTime.string !== '';
    this.showSender(message);
    this.showGuildTitle(message);
    this.showText(message.getChatContent());
    const { bubble, arrow } = message.getBubbleResource();
    void this.setSpriteFrame(this.messageBubbleBox, bubble);
    void this.setSpriteFrame(this.messageBubbleBoxArrow, arrow);
    // Both directions are set explicitly, since a reused row may still be mirrored from the
    // player's own message.
    this.messageBubbleBoxArrow.node.scaleX = isOwn ? -1 : 1;
    for (const layout of this.sidedRows) layout.set({ reverse: isOwn });
  }

  private showSender(message: ChatData): void {
    const { commonHeadIcon: head, serveName } = this;
    const isOwn = message.getIsSelft();
    head.needShowTitle = true;
    head.showAvatar(
      message.getAvatar() || plainLook.avatar,
      message.getAvatarUrl(),
      message.getAvatarFrameId() || plainLook.frame,
      message.titleId,
    );
    // The callback captures this message, so binding the row again replaces it with one for the
    // new sender.
    if (GameSetting.Instance.isOperatorMode()) head.setClickCallBack(() => void inspect(message));
    this.userName.string = message.getUserName();
    const server = isOwn ? PlayerModule.Instance.Data.getRegionShortName() : message.getServerName();
    // Only the cross-server channel names the server. In the others the text is empty, which hides
    // the label on the next line.
    serveName.string = message.ChatType === ChatType.Cross ? server : '';
    serveName.node.active = serveName.string !== '';
    serveName.colour = isOwn ? serverColours.own : serverColours.others;
  }
  private showGuildTitle(message: ChatData): void {
    const guild = services.GuildModule;
    // For a copied card getRoleID returns an empty id, so the lookup doesn't use the id of the
    // player it was copied from.
    const member = message.ChatType === ChatType.Guild ? guild.Data.getMemberInfoByID(message.getRoleID()) : null;
    const isLeader = !!member && leaders.includes(member.Title);
    this.guildTittleSprite.node.active = isLeader;
    if (isLeader) void this.setSpriteFrame(this.guildTittleSprite, guild.getTitleIconPath(member.Title));
  }
  private showText(text: string): void {
    const label = this.messageContent;
    const flex = flexOf(label.node);
    // Wrapping is switched off before measuring, since a reused row may still have the 'grow' mode
    // of a longer message.
    label.overflow = 'none';
    label.string = text;
    // Text with a natural width of 300 keeps its own width, while 410 or 520 is fixed at 410 and
    // grows in height. Missing flex content counts as width 0.
    flex.fixedWidth = (flex.content?.naturalWidth() ?? 0) >= MAX_TEXT_WIDTH;
    if (!flex.fixedWidth) return;
    label.overflow = 'grow';
    label.node.width = MAX_TEXT_WIDTH;
  }
}

/**
 * Opens nothing if the request gives no reply or the reply has no RichUserInfo.
 */
async function inspect(message: ChatData): Promise<void> {
  const info = (await ChatModule.Instance.getChatUserInfo(message))?.RichUserInfo;
  if (info) await GameViewCtrl.Instance.showDevPlayerInfoView(info);
}

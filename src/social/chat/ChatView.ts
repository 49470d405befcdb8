/*
 * Shows one channel's messages and sends the player's own. Messages flow from the channel in
 * `ChatModule` into the list when `CHAT_RECEIVE` fires or the page is enabled, and `listedCount`
 * marks how far that has got. Sending goes the other way, through a check of the text to
 * `ChatManager`, and doesn't touch the list itself. The timer in `cdTimer` drives the countdown on
 * the button and also blocks sending while it runs.
 */
import type { Part } from '#engine/parts';
import type { EditBox } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { ScrollEvent } from '#engine/widgets/scrollView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatTime } from '#framework/text/utilityTexts';
import { setBtnNodeGray } from '#framework/util/looks';
import { Utils } from '#framework/util/Utils';
import { str2utf8 } from '#framework/util/utf8';
import { PlayerModule } from '#player/PlayerModule';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { callCustomerService } from '#ui/menu/icons/CustomServiceMenuIconView';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { copyKeyboardText } from '../keyboard';
import { type ChatChannel, MAX_MESSAGES } from './ChatChannel';
import type { ChannelKey } from './ChatConst';
import type { ChatData } from './ChatData';
import { ChatManager } from './ChatManager';
import { ChatModule } from './ChatModule';
import { writeOwnCard } from './senderCard';

/** The list follows new messages while it is scrolled less than this number of pixels from the newest one. */
const FOLLOW_DISTANCE = 120;
/** After this number of failed attempts to send, the player has to wait as after a sent message. */
const MAX_FAILED_SENDS = 3;

/** A channel's page. The list grows upwards, so the newest message is its first entry, at the bottom. */
export class ChatView extends BaseComponent {
  list!: Part<CommonListView<ChatData>>;
  inputContent!: Part<EditBox>;
  sendBtn!: Part<BaseButton>;
  sendBtnText!: Part<Label>;
  backBtn!: Part<BaseButton>;
  backBtnText!: Part<Label>;
  /**
   * Selects the entry of `ChatModule.channels`. It has to be set before the first sync, because
   * `listedCount` holds a position in one channel only.
   */
  chatListType: ChannelKey = 'guild';
  /** Number of the channel's messages that have been added to the list. */
  private listedCount = 0;
  private haveNewMsg = false;
  private cdTimer: number | null = null;
  private failedSends = 0;

  private get channel(): ChatChannel {
    return ChatModule.Instance.channels[this.chatListType];
  }
  private get atButtom(): boolean {
    // Measures the distance from the newest message: 0.05 of 2000 pixels is 100 and still follows,
    // while 0.1 is 200 and doesn't. With a maximum offset of 0 the result is true.
    return this.list.fraction * this.list.maxOffsetY < FOLLOW_DISTANCE;
  }

  override onLoad(): void {
    this.inputContent.placeholder = languages.input_tips;
    copyKeyboardText(this.inputContent);
    this.sendBtn.addClick(onePress(() => this.sendMessageClick()));
    this.backBtn.addClick(() => this.scrollToNewest());
    this.list.setDataSource([]);
    this.addEvent(EventEnum.CHAT_RECEIVE, this.chatSync);
    for (const event of [ScrollEvent.Begin, ScrollEvent.End, ScrollEvent.Cancel, ScrollEvent.Stopping])
      this.list.node.on(event, this.onScroll, this);
    // The position can also change without one of these events, so the button is refreshed
    // regularly as well.
    this.schedule(() => this.onScroll(), 0.3);
  }
  override onEnable(): void {
    this.chatSync();
    this.updateSendBtnLogic();
  }
  override onDestroy(): void {
    this.cdTimer = GameTime.stopTimer(this.cdTimer);
    super.onDestroy();
  }

  scrollToNewest(): void {
    this.list.scrollToHead(1);
  }

  private chatSync(): void {
    const { list, channel } = this;
    // Reversed because the list starts with the newest message. With 40 messages listed and 43 in
    // the channel, the 43rd goes to index 0 and the 41st to index 2.
    const lines = channel.since(this.listedCount).reverse();
    this.listedCount = channel.count;
    if (lines.length) {
      // Decided before the insertion, which changes the list's length and with it the result of
      // `atButtom`. The player's own message scrolls into view from any position.
      const follows = this.atButtom || lines.some(line => line.getIsSelft());
      // If the list weren't exactly at its start, the new rows would push the visible ones away.
      if (this.atButtom && !list.isScrolling) list.scrollToHead();
      list.insert(0, ...lines);
      // The oldest rows are at the end, so with three rows too many, the three from index
      // `MAX_MESSAGES` on are removed.
      if (list.numItems > MAX_MESSAGES) list.remove(MAX_MESSAGES, list.numItems - MAX_MESSAGES);
      if (follows) this.scrollToNewest();
      else this.haveNewMsg = true;
    }
    this.onScroll();
  }
  private onScroll(): void {
    const { atButtom } = this;
    if (atButtom) this.haveNewMsg = false;
    this.backBtn.node.active = !atButtom;
    this.backBtnText.string = this.haveNewMsg ? languages.haveNewMsg : languages.backToNew;
  }

  /** Updates the button, which counts down while the player has to wait. */
  private updateSendBtnLogic(): void {
    // An empty string means that the player may send. Any other text is the remaining time, so '5'
    // adds '(5)' to the button.
    const left = ChatModule.Instance.getRemainTime(this.chatListType);
    this.sendBtnText.string = left ? `${languages.sendMsg}(${left})` : languages.sendMsg;
    setBtnNodeGray(this.sendBtn, left !== '');
    this.sendBtn.interactable = left === '';
    // Keeps a running timer instead of starting a second one when the page is enabled again. The
    // result of `stopTimer` is stored because `sendMessageClick` takes any value but null for a
    // running countdown.
    this.cdTimer = left ? (this.cdTimer ?? GameTime.loopCall(() => this.updateSendBtnLogic(), 1)) : GameTime.stopTimer(this.cdTimer);
  }

  private async sendMessageClick(): Promise<void> {
    if (PlayerModule.Instance.isBanShutup()) return tellMuted();
    if (this.cdTimer !== null) return;
    // He may have been removed from the guild while the page was open.
    if (this.chatListType === 'guild' && !this.channel.roomID) return tell(languages.chat_guild_lock);
    const text = this.inputContent.string.trim();
    if (!text) return tell(languages.chat_empty_tip);
    const isLegal = await Utils.isMessageLegal(text);
    // The page may have been destroyed while the text was being checked.
    if (!this.isValid) return;
    if (!isLegal) tell(languages.setting_panel_name_illegal);
    // An illegal text is never sent, but it counts as a failed attempt, just like a send that
    // returns false.
    const isSent = isLegal && ChatManager.Instance.SendRoomMessage(this.channel.roomID, str2utf8(text), writeOwnCard());
    // The first two failures return and leave the text in the box. The third raises the count to
    // 3, so it goes on to start the wait, also with the text kept.
    if (isSent) this.inputContent.string = '';
    else if (++this.failedSends < MAX_FAILED_SENDS) return;
    this.failedSends = 0;
    // Has to come before the button's update, which reads the remaining time from `ChatModule`.
    ChatModule.Instance.setSenMsgTime(this.chatListType);
    this.updateSendBtnLogic();
  }
}

function tellMuted(): void {
  const until = formatTime(PlayerModule.Instance.Data.getBanEndTime() * 1000, 'YYYY年MM月DD日 HH:mm:ss');
  // The cancel button is used for customer service here, so it does more than close the popup.
  void GameViewCtrl.Instance.showConfirmPopup({
    title: languages.common_warm_tip,
    richContent: Formatter.formatText(languages.common_ban_shutup_tips_with_time, until),
    okTxt: languages.common_confirm,
    cancelTxt: languages.common_connect_customer_service,
    isMask: true,
    cancelCallback: callCustomerService,
  });
}

/*
 * Turns the first valid message into one line of rich text on a menu icon, which opens the chat
 * when clicked. Each `CHAT_RECEIVE` event rebuilds the whole line, and a welcome text is shown
 * while there is no message.
 */
import type { Part } from '#engine/parts';
import { escapeMarkup } from '#engine/text/markup';
import type { RichText } from '#engine/widgets/richText';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { ellipsisText } from '#framework/text/utilityTexts';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { ChatData } from './ChatData';
import { ChatModule } from './ChatModule';

const MAX_TEXT_LENGTH = 18;

function previewOf(message: ChatData): string {
  const channel = ChatModule.Instance.getChatTypeString(message.ChatType);
  // Shortened before it is escaped, since a later cut could split an escape sequence, and the
  // limit would count characters that the player doesn't see.
  const text = ellipsisText(message.getChatContent(), MAX_TEXT_LENGTH);
  return `<b><color=#fae02a>[${channel}]</color><color=#95caeb>${escapeMarkup(message.getUserName())}: </color>${escapeMarkup(text)}</b>`;
}

/** The icon on the main screen with the newest message of all channels. */
export class ChatPreviewMenuIconView extends ConstMenuIconView {
  content!: Part<RichText>;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    this.addEvent(EventEnum.CHAT_RECEIVE, this.updateChatContent);
    // The event only reports later changes, so the first text has to be set here.
    this.updateChatContent();
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showChatPopupView();
  }

  private updateChatContent(): void {
    const message = ChatModule.Instance.getFirstValidMessage();
    this.content.string = message ? previewOf(message) : languages.chat_welcome;
  }
}

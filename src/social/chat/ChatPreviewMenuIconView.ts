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

const LONGEST = 18;

function previewOf(line: ChatData): string {
  const channel = ChatModule.Instance.getChatTypeString(line.ChatType);
  const text = ellipsisText(line.getChatContent(), LONGEST).replace(/[\r\n]/g, ' ');
  return `<b><color=#fae02a>[${channel}]</color><color=#95caeb>${escapeMarkup(line.getUserName())}: </color>${escapeMarkup(text)}</b>`;
}

/** The icon on the main screen with the newest message of all channels. */
export class ChatPreviewMenuIconView extends ConstMenuIconView {
  content!: Part<RichText>;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    this.addEvent(EventEnum.CHAT_RECEIVE, this.updateChatContent);
    this.updateChatContent();
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showChatPopupView();
  }

  private updateChatContent(): void {
    const line = ChatModule.Instance.getFirstValidMessage();
    this.content.string = line ? previewOf(line) : languages.chat_welcome;
  }
}

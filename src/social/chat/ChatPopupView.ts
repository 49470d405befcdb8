/*
 * Shows one of several chat pages at a time and switches between them with a strip of tabs, one
 * for each entry of `tabList`. Showing the popup and the feature-unlock event both rebuild the
 * tabs, which recomputes the locks and then selects a page. The selection is stored in
 * `ChatModule`, so the next rebuild finds it again. Tapping a locked tab leads to a tip with the
 * reason, or to a rebuild if the lock may be out of date.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabStrip } from '#ui/widgets/tabs/TabStrip';
import { ChatType } from './ChatConst';
import { ChatModule } from './ChatModule';
import type { ChatView } from './ChatView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ChatPopupView: ChatPopupView;
  }
}

/**
 * The order has to match `pageList`, as an index from the tab strip is used for both. `isOpen` is
 * a function, so that each build of the tabs gets the current state.
 */
const tabList = [
  { type: ChatType.World, text: 'chatOfWorld', title: 'worldChannel', isOpen: () => true },
  { type: ChatType.Cross, text: 'chatOfCross', title: 'crossChannel', isOpen: () => ChatModule.Instance.isCrossChatOpen() },
  {
    type: ChatType.Guild,
    text: 'chatOfGuild',
    title: 'guildChannel',
    isOpen: () => services.GuildModule.Data.IsJoinedGuild && services.GuildModule.IsOpen,
  },
] as const;

/** The chat with its three channels. Opens the channel that was last shown. */
export class ChatPopupView extends BaseUIComponent {
  popupTitle!: Part<Label>;
  tabs!: Part<TabStrip>;
  /** The channels' pages, in the order of the tabs. */
  pageList!: Part<readonly ChatView[]>;
  /**
   * Starts at -1, which no tab has, so the first selection is never skipped.
   */
  private selectedIdx = -1;

  override onLoad(): void {
    this.addEvent(EventEnum.FEATURE_UNLOCK_EVENT, this.buildTabs);
  }
  override onShow(): void {
    liftTopBar(this, { hideMenu: true, keepButtons: true });
    this.buildTabs();
  }

  private buildTabs(): void {
    this.tabs.setEntries(
      tabList.map(({ text, isOpen }) => ({
        btnTxt: languages[text],
        isLock: !isOpen(),
        btnClickCallback: index => this.onPageChangeCallback(index),
        lockCallback: index => this.tabUnopen(index),
      })),
    );
    // A remembered channel that is locked by now isn't found, so -1 becomes 0 and the world
    // channel is shown.
    const last = tabList.findIndex(({ type, isOpen }) => type === ChatModule.Instance.chatType && isOpen());
    this.onPageChangeCallback(Math.max(0, last));
  }

  private onPageChangeCallback(index: number): void {
    if (index === this.selectedIdx) return;
    this.selectedIdx = index;
    for (const [i, page] of this.pageList.entries()) page.node.active = i === index;
    // Stored before the event goes out, so listeners that read the channel get the new one.
    ChatModule.Instance.chatType = tabList[index].type;
    EventManager.Instance.emit(EventEnum.CHAT_RECEIVE);
    this.popupTitle.string = languages[tabList[index].title];
    this.pageList[index].scrollToNewest();
    this.tabs.mark(index);
  }

  private tabUnopen(index: number): void {
    // Without a login module the day counts as 0. On day 3 with an opening day of 7, the tip gets
    // `3/7`.
    const day = services.LoginManager.getLoginModule()?.getServerOpenDay() ?? 0;
    const openDay = ChatModule.Instance.crossChatOpenDay;
    if (tabList[index].type === ChatType.Guild) tell(languages.chat_guild_lock);
    else if (day < openDay) tell(languages.cross_chat_unlock_time, `${day}/${openDay}`);
    else {
      // The day has come, so the lock may date from an earlier build. Rebuilding unlocks the tab
      // if its channel is open now.
      this.buildTabs();
      if (!tabList[index].isOpen()) tell(languages.common_system_unlock_tip);
    }
  }
}

/*
 * Turns a list of notices into tabs, and shows the title and text of the selected one. `showView`
 * stores and sorts the list, then builds the tabs in the same order, so a tab's index is also the
 * index into `notices`. Selecting a tab leads through `_onTabGroupChanged` to `initView`, which
 * fills the labels.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { ScrollView } from '#engine/widgets/scrollView';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { ClickableComponent } from '#ui/views/ClickableComponent';
import { addLinks } from '#ui/widgets/addLinks';
import { TabButton } from '#ui/widgets/tabs/TabButton';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { MaskedView } from './MaskedView';
import { sortNotices, tabTitle } from './noticeTexts';

/** Shows the notices that the game server sends when it refuses a login, one tab for each. */
export class NoticeView extends MaskedView {
  title!: Part<Label>;
  content!: Part<RichText>;
  tittleParent!: Part<Node>;
  textScrollView!: Part<ScrollView>;
  tittleTabGroup!: Part<TabGroup>;
  tittleItemPrefab!: Part<Prefab>;
  private notices: readonly pb.GameNoticeInfo[] = [];

  override onLoad(): void {
    super.onLoad();
    this.title.string = languages.notice_title;
    this.content.node.getOrAdd(ClickableComponent);
  }
  showView(notices: pb.GameNoticeInfo[], isBlock?: boolean): void {
    if (isBlock !== undefined) this.setBlockStatus(isBlock);
    this.notices = notices;
    if (!notices.length) return;
    // Sorts the caller's own array in place. `this.notices` is the same array, so it follows the
    // order of the tabs.
    sortNotices(notices);
    const group = this.tittleTabGroup;
    group.dispose();
    this.tittleParent.destroyChildren();
    for (const { GameNoticeTitle } of notices) {
      const tab = this.tittleParent.add(this.tittleItemPrefab.instantiate()).need(TabButton);
      tab.setBtnText(tabTitle(GameNoticeTitle));
      group.addTabButton(tab);
    }
    group.init();
    // Must be set before the selection below, which shows the first notice.
    group.onChanged = index => this._onTabGroupChanged(index);
    group.SelectedIndex = 0;
  }

  private _onTabGroupChanged(index: number): void {
    const notice = this.notices[index];
    if (!notice) return;
    // A scroll still running from the previous notice would move the new text away from its head.
    this.textScrollView.stopScrolling();
    this.textScrollView.scrollToHead();
    this.initView(notice.GameNoticeTitle, notice.GameNoticeMsg);
  }
  private initView(title: string, text: string): void {
    this.title.string = title;
    this.content.string = addLinks(text);
  }
}

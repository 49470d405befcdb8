/*
 * Fills the notice window. onShow sorts the notices, builds a tab for each and selects the first;
 * a click on a tab goes through the same select, which puts that notice's title and text into the
 * shared label and text box.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { ScrollView } from '#engine/widgets/scrollView';
import { tabTitle } from '#launch/notices/noticeTexts';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { addLinks } from '#ui/widgets/addLinks';
import { AutoCropComp } from '#ui/widgets/looks/AutoCropComp';
import type { TabStrip } from '#ui/widgets/tabs/TabStrip';
import { NoticeInGameModule } from './NoticeInGameModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    NoticeInGameView: NoticeInGameView;
  }
}

/** Shows the notices, each on its own tab. */
export class NoticeInGameView extends BaseUIComponent {
  title!: Part<Label>;
  content!: Part<RichText>;
  textScrollView!: Part<ScrollView>;
  tittleTabs!: Part<TabStrip>;
  /**
   * Replaced at each onShow, so a callback from an earlier opening can't be called later.
   */
  private closeCallback: (() => void) | undefined;

  override onShow(closeCallback?: () => void, isBackdropClear = false): void {
    this.closeCallback = closeCallback;
    const backing = this.modalNode?.child('bg');
    if (backing && isBackdropClear) backing.active = false;
    const notices = NoticeInGameModule.Instance.Data.getItemDatas();
    // Higher positions come first, and the higher id wins a tie: positions 3, 5, 5 with ids 1, 7,
    // 9 give the ids 9, 7, 1.
    notices.sort((a, b) => b.getPos() - a.getPos() || b.getNoticeId() - a.getNoticeId());
    this.tittleTabs.setEntries(notices.map(notice => ({ btnTxt: tabTitle(notice.getTittle()), btnClickCallback: i => this.select(i) })));
    this.select(0);
  }
  override onClose(): void {
    this.closeCallback?.();
  }

  private select(index: number): void {
    const notice = NoticeInGameModule.Instance.Data.getItemData(index);
    // With no notice at the index, the marked tab and the texts stay as they were.
    if (!notice) return;
    this.tittleTabs.mark(index);
    // A scroll still running from the previous notice could otherwise move the new text away from
    // its head.
    this.textScrollView.stopScrolling();
    this.textScrollView.scrollToHead();
    this.title.string = notice.getTittle();
    this.content.string = addLinks(notice.getContent());
    AutoCropComp.attachScrollView(this.textScrollView.node, null, false);
  }
}

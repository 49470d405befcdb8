/*
 * Shows one category as a strip of tabs and loads a tag's records when its tab is chosen. A tap
 * goes through `onPageChangeCallback` to `switchToPage`, which fetches the collection and then
 * hands it to an `IllustratedCategoryPageView`. The page draws the same progress object that
 * `IllustratedModule` updates, so after a claim or a refresh it just has to redraw. Since loading
 * takes time, each step after an await checks that its result is still wanted where another tap or
 * a closed page could have overtaken it.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { Latest } from '#framework/async/Latest';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { PageHost } from '#ui/helpers/PageHost';
import { tell } from '#ui/helpers/tell';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { TabPageEntry } from '#ui/widgets/tabs/TabPageButton';
import type { TabStrip } from '#ui/widgets/tabs/TabStrip';
import type { IllustratedCollectionData, IllustratedGroupData } from '../IllustratedCollectionData';
import { IllustratedModule } from '../IllustratedModule';
import { IllustratedCategoryItem, type IllustratedProgressData } from '../progress';
import { keyOf, type Tagged } from '../tags';
import type { RewardGoal } from './RewardGoal';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    IllustratedCategoryView: IllustratedCategoryView;
  }
}

/** A category of the handbook, with a tab for each of its tags. */
export class IllustratedCategoryView extends BaseUIComponent {
  title!: Part<Label>;
  tabs!: Part<TabStrip>;
  tabPagePrefab!: RowTemplate;
  tabPageContainer!: Part<Node>;
  private tabList: IllustratedCategoryItem[] = [];
  /**
   * The chosen tab's index; -1 while none counts as chosen.
   */
  private selectedIdx = -1;
  private pages!: PageHost<number>;
  private closeCallback: (() => void) | undefined;
  private readonly switching = new Latest(this);

  override onShow(type: pb.ILLUSTRATED_TYPE, closeCallback?: () => void): void {
    liftTopBar(this, { hideMenu: true });
    this.closeCallback = closeCallback;
    this.title.string = languages[`illustrated_title_type_${type}`];
    this.pages = new PageHost(this, { container: this.tabPageContainer, sourceOf: () => this.tabPagePrefab });
    // A row without a tag stands for the category's card on the front page, so it gets no tab
    // here.
    this.tabList = IllustratedCategoryItem.listed(row => row.IllustratedType === type && !!row.IllustratedTag);
    this.tabs.setEntries(this.tabList.map(tab => this.entryOf(tab)));
    // Comes after `setEntries`, because choosing a tab marks the strip's buttons. With no visible
    // tabs, no page is opened.
    if (this.tabList.length) this.onPageChangeCallback(this.getStarTabIndex());
  }
  override onClose(): void {
    this.closeCallback?.();
  }

  /** The index of the tab that opens first. */
  getStarTabIndex(): number {
    // The first unlocked tab. With the first two of four locked, this is 2. If all are locked,
    // `findIndex` gives -1, which is raised to 0.
    return Math.max(
      0,
      this.tabList.findIndex(tab => !tab.isLock()),
    );
  }
  /**
   * A tap on the current tab does nothing. Otherwise the button changes and the old page is hidden
   * at once, before the new records arrive.
   */
  onPageChangeCallback(index: number): void {
    if (index === this.selectedIdx) return;
    this.selectedIdx = index;
    for (const [i, button] of this.tabs.buttons.entries()) button.setSelected(i === index);
    this.pages.hide();
    void this.switchToPage(index, this.tabList[index]);
  }

  private entryOf(tab: IllustratedCategoryItem): TabPageEntry {
    // Looked up once for each tab. If the tag has no dot, the callback below binds nothing.
    const dot = IllustratedModule.Instance.data.getReddotEnum(tab.IllustratedType, tab.IllustratedTag);
    return {
      btnTxt: languages[`illustrated_tab_btn_type_${keyOf(tab)}`],
      isLock: tab.isLock(),
      btnClickCallback: index => this.onPageChangeCallback(index),
      lockCallback: () => tell(languages.common_tip_coming_soon),
      checkRedDot: (_, view) => dot && RedDotModule.Instance.bindingWithRedDotItemView(dot, view),
    };
  }
  private async switchToPage(index: number, { IllustratedType: type, IllustratedTag: tag }: Tagged): Promise<void> {
    const token = this.switching.begin();
    const module = IllustratedModule.Instance;
    // Daemon entries take their counts from `TeamModule`, so its data must be there before the
    // page draws.
    if (type === pb.ILLUSTRATED_TYPE.ILLUSTRATED_TYPE_AUXILIARY) await TeamModule.Instance.getDaemonInfo();
    await module.getIllustratedCollectInfo(type, tag);
    // If the player taps another tab while this one loads, the later call's token replaces this
    // one, and the earlier page isn't shown. Its records are stored all the same.
    if (token.isCancellationRequested) return;
    // Read from the store instead of the reply, so a collection from an earlier visit is enough to
    // show the page.
    const collection = module.data.collectionOf(type, tag);
    // If there was no reply, no tab counts as selected, so that the next tap tries again.
    if (collection) (await this.pages.choose(index))?.need(IllustratedCategoryPageView).setData(collection);
    else this.selectedIdx = -1;
  }
}

/** The page of one tab: a list of groups, and the collection progress below it. */
export class IllustratedCategoryPageView extends BaseComponent {
  progressNode!: Part<RewardGoal>;
  listView!: Part<CommonListView<IllustratedGroupData>>;
  /**
   * The collection's own object, not a copy: changes by the module appear here, and changes made
   * here reach the stored data.
   */
  private progress!: IllustratedProgressData;

  override onLoad(): void {
    this.progressNode.rewardBtn.addClick(onePress(() => this.onRewardBtnClickHandle()));
    this.addEvent(EventEnum.ILLUSTRATED_ITEM_ACTIVE, ({ type, tag, activeCount }) => {
      // The event is sent for whichever group was activated, so those of other tags are skipped.
      if (type !== this.progress.IllustratedType || tag !== this.progress.IllustratedTag) return;
      // Each activated entry is worth one point, added locally because the module takes no
      // progress from that reply. At 7 points, activating 2 entries gives 9, possibly enough for
      // the next reward.
      this.progress.Progress += activeCount;
      this.initProgressView();
    });
  }
  setData({ groupDataList, progressData }: IllustratedCollectionData): void {
    this.progress = progressData;
    this.listView.setDataSource(groupDataList);
    // Goes to the first group with new entries, so the list must have its data before this. The
    // index is -1 if there is no such group.
    this.listView.scrollTo(groupDataList.findIndex(group => group.newItems.length > 0));
    this.initProgressView();
  }

  /**
   * The refresh changes the groups in place, so the list redraws its current data and needs no new
   * source. The page may be gone by the time the reply arrives, hence the check.
   */
  override async ask(): Promise<void> {
    await IllustratedModule.Instance.refreshCollection(this.progress);
    if (!this.isValid) return;
    this.listView.updateData();
    this.initProgressView();
  }

  private initProgressView(): void {
    // The target follows from the claim level, so a claim moves the bar on to the next reward.
    // After the last one, the target stays at that reward's points and the third argument is true.
    this.progressNode.draw(this.progress.Progress, this.progress.TargetProgress, this.progress.getIsMax());
  }
  private async onRewardBtnClickHandle(): Promise<void> {
    const reply = await IllustratedModule.Instance.getIllustratedProgressReward(
      this.progress.IllustratedType,
      this.progress.IllustratedTag,
    );
    // By now the module has written the new claim level into `progress`, so drawing again is
    // enough.
    if (reply && this.isValid) this.initProgressView();
  }
}

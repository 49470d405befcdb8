/*
 * Shows one page of runes at a time, with its plates, summed attributes, power and the quality a
 * full page has reached. Changing the tab or asking again leads to showView, which fetches the
 * page and hands each lattice to its plate. After runes are worn or taken out, an event updates
 * just the lattices it names. Both paths end in refreshView, which redraws what depends on the
 * page as a whole. Until the first page arrives pageData is undefined, and the handlers have to
 * allow for that.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import type { BlessAttrSection } from '#heroes/growth/goddess/blessWidgets';
import type { GoddessPage } from '#heroes/growth/goddess/GoddessMainView';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { HelpID } from '#ui/lists/HelpID';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { RuneConst } from './RuneConst';
import { RuneModule } from './RuneModule';
import type { RuneLatticeData, RunePageData } from './RunePageData';
import type { RunePlateItem } from './RunePlateItem';

const PAGE_EFFECT = 'Common/Prefabs/Effect/runePageAttrActiveEffect';

/** The goddess's page of runes, with three plates and the sum of their attributes. */
export class RuneMainView extends BaseComponent implements GoddessPage {
  runePlateItems!: Part<readonly RunePlateItem[]>;
  pageTabGroup!: Part<TabGroup>;
  /** Explains the bonuses of runes that match. */
  combineBtn!: Part<BaseButton>;
  totalAttrBtn!: Part<BaseButton>;
  qualityAttrBtn!: Part<BaseButton>;
  composeBtn!: Part<BaseButton>;
  pickDownBtn!: Part<BaseButton>;
  /** Visible if the page is full. */
  activeNode!: Part<Node>;
  /** Visible if the page isn't full. */
  lockedNode!: Part<Node>;
  unlockTip!: Part<Node>;
  unlockQualityImg!: Part<Sprite>;
  powerText!: Part<Label>;
  /** The attributes that the page adds. */
  gains!: Part<BlessAttrSection>;

  private pageData: RunePageData | undefined;
  /**
   * The quality at the last refresh of a full page. It isn't reset while a page has gaps, so
   * refilling the page at the same quality doesn't count as a rise.
   */
  private lastPageActiveQuality: pb.PROP_QUALITY = pb.PROP_QUALITY.PROP_QUALITY_INIT;

  override onLoad(): void {
    this.combineBtn.addClick(() => void GameViewCtrl.Instance.showCommonHelpView(HelpID.RUNE_COMBINE));
    this.totalAttrBtn.addClick(this.showTotals, this);
    this.qualityAttrBtn.addClick(this.showQualities, this);
    this.composeBtn.addClick(() => this.pageData && void GameViewCtrl.Instance.showRuneComposeView());
    this.pickDownBtn.addClick(onePress(() => this.takeAllOff()));
    // Tabs count from 0 but pages from 1, so tab 0 loads page 1.
    this.pageTabGroup.onChanged = index => void this.showView(index + 1);
    this.pageTabGroup.setInteractableAndGrayExcludeIndex(0, true, false);
    this.addEvent(EventEnum.RUNE_PICK_UP_SUCCESS, this.onPickedUp);
  }

  show(): void {
    this.pageTabGroup.SelectedIndex = 0;
  }

  /**
   * Fetches the page on display once more. Before there is one it does nothing, and the first load
   * is left to the tabs.
   */
  override ask(): unknown {
    return this.pageData && this.showView(this.pageData.getPageId());
  }

  override onDestroy(): void {
    super.onDestroy();
    RuneModule.Instance.resetRedPoints();
  }

  private async showView(pageId: number): Promise<void> {
    const page = await RuneModule.Instance.getRunePageData(pageId);
    // Without a reply the former page stays on display. The component may also have been destroyed
    // during the wait, and then its nodes must not be touched.
    if (!page || !this.isValid) return;
    this.pageData = page;
    for (const lattice of page.getRuneLatticeDatas()) this.plateOf(lattice)?.initLatticeItem(lattice);
    this.refreshView(page, true);
  }

  /**
   * RuneModule changes its data before it emits this event, so the lattices can be redrawn without
   * another request.
   */
  private onPickedUp(entries: readonly pb.GoddessPickUpRuneInfo[]): void {
    const page = this.pageData;
    if (!page) return;
    // The empty array makes flatMap drop an index for which the page has no lattice.
    for (const lattice of entries.flatMap(({ LatticeIndex }) => page.getRuneLatticeDataWitIndex(LatticeIndex) ?? []))
      this.plateOf(lattice)?.updateLatticeItem(lattice);
    this.refreshView(page, false);
  }

  /**
   * Lattice indexes start at 1 and run on from plate to plate. If a plate had 10 lattices, index
   * 10 would give floor(9 / 10) = 0, the first plate, and index 11 would give 1, the second. An
   * index past the last plate gives undefined, which callers skip.
   */
  private plateOf(lattice: RuneLatticeData): RunePlateItem | undefined {
    return this.runePlateItems[Math.floor((lattice.getLatticeIndex() - 1) / RuneConst.RUNE_PLATE_LATTICE_COUNT)];
  }

  /**
   * `isInitial` is true after a fetch and false after a change of runes. It keeps the effect from
   * playing for a quality that the page already had when it was opened.
   */
  private refreshView(page: RunePageData, isInitial: boolean): void {
    for (const plate of this.runePlateItems) plate.refreshActiveState(isInitial);
    const isFull = page.getIsFullLattice();
    this.activeNode.active = isFull;
    this.lockedNode.active = !isFull;
    // The tip is about lattices that are still locked, so it stays hidden if the page merely lacks
    // runes.
    this.unlockTip.active = !isFull && !page.isRunePageTotalLatticeUnlocked();
    this.powerText.string = String(RuneModule.Instance.Data.getRunePower());
    // Without totals the section gets an empty list, which replaces the figures of the former
    // page.
    const totals = page.getTotalActiveAttrData()?.AttrMap.values() ?? [];
    this.gains.show([...totals].map(total => [total.getAttrType(), total.gtAtV()]));
    setNodeGray(this.pickDownBtn.node, !page.getHadPickUpedRune());
    // The rest concerns the quality of a full page. Returning here also leaves
    // lastPageActiveQuality as it was.
    if (!isFull) return;

    const quality = page.getRuneActivedQuality();
    // A quality of 0 has no picture of its own here and uses that of quality 1.
    void this.setSpriteFrame(this.unlockQualityImg, Formatter.formatText(RuneConst.RUNE_PAGE_ACTIVE_QUALITY_PATH, quality || 1));
    // Plays on a rise only. If the last quality was 3, a change to 4 plays the effect, while 3
    // again or 2 doesn't.
    if (!isInitial && quality > this.lastPageActiveQuality) void playOnce(this, this.qualityAttrBtn.node, PAGE_EFFECT);
    this.lastPageActiveQuality = quality;
  }

  private showTotals(): void {
    const attributeData = this.pageData?.getTotalActiveAttrData();
    if (!attributeData) tell(languages.common_tip_empty_attr);
    else
      void GameViewCtrl.Instance.showCommonAttrInfoView({
        attributeData,
        mainTittleName: languages.rune_attr_main_tittle_name,
        firstTittleName: languages.rune_attr_first_tittle_name,
        secondTittleName: languages.rune_attr_second_tittle_name,
        thirdTittleName: languages.rune_attr_thrid_tittle_name,
      });
  }

  /**
   * Opens the view only once the page's lattices are unlocked, and otherwise says so. Before a
   * page is loaded a press does nothing.
   */
  private showQualities(): void {
    if (this.pageData?.isRunePageTotalLatticeUnlocked()) void GameViewCtrl.Instance.showRuneQualityAttrView(this.pageData.getPageId());
    else if (this.pageData) tell(languages.rune_unlock_total_lattice);
  }

  /**
   * Gathers the page's worn runes into one request, so a single event refreshes them together.
   * Empty lattices add no entry, and if none is left the player gets a message instead. The wait
   * lets onePress follow the request to its end.
   */
  private async takeAllOff(): Promise<void> {
    if (!this.pageData) return;
    const entries = this.pageData.getRuneLatticeDatas().flatMap(lattice => {
      const rune = lattice.getRunePropData();
      return rune ? lattice.entryFor(rune, false) : [];
    });
    if (entries.length) await RuneModule.Instance.pickUpRuneInfo(false, entries);
    else tell(languages.rune_empty_lattice_tip);
  }
}

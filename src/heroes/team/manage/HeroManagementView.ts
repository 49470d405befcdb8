/*
 * Runs a window with two tabbed pages and decides which of them may open. `onLoad` builds the page
 * host, then `onShow` stores the options, sets up the tabs and picks the start page. Clicks on
 * tabs, opening the window and tutorial steps all change the page through `onPageChangeCallback`,
 * which keeps the host, the tabs and the line-up's red dot in step. One index identifies a page in
 * the host, in `TABS` and among the tab buttons.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { HeroDeployedView } from '#heroes/team/lineUp/HeroDeployedView';
import { TeamModule } from '#heroes/team/TeamModule';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabPageButton } from '#ui/widgets/tabs/TabPageButton';
import { HeroCultivateView } from './HeroCultivateView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroManagementView: HeroManagementView;
  }
}

export interface HeroManagementOptions {
  /** The page to open: 0 for the list of heroes, 1 for the line-up. */
  defaultIndex?: number;
  /** The index of the tab on which a hero's window opens. */
  detailSelectIndex?: number;
  hideTabBtn?: boolean;
  /** Makes heroes' windows offer the player's daemons as soon as they open. */
  isDaemon?: boolean;
}

const CULTIVATE = 0;
const DEPLOY = 1;
/**
 * The position of a row is its page's index, so the order must match `CULTIVATE`, `DEPLOY` and the
 * `buttons` getter.
 */
const TABS = [
  { feature: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_HEROMANAGE, dot: RedDotEnum.RED_DOT_TYPE_HERO_MANAGE },
  { feature: pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SELECTHERO, dot: RedDotEnum.RED_DOT_TYPE_SELECT_HERO },
];
const { NoviceUpgradeHero, NoviceHeroEquipment } = NoviceStartPoint;

/**
 * An index without a row, such as 2, counts as closed instead of failing.
 */
const isOpen = (index: number): boolean => !!TABS[index] && services.FeatureUnlockModule.isFeatureUnlock(TABS[index].feature);
/**
 * The tutorial steps that take place on the close button. Both the lookup of the button and the
 * handling of its click use this test, so they can't disagree.
 */
const isClosingStep = (point: NoviceStartPoint, step: number): boolean =>
  (point === NoviceUpgradeHero && step === 8) || (point === NoviceHeroEquipment && step === 9);

/** The heroes' window, with two pages: the list of all heroes, and the world's line-up. */
export class HeroManagementView extends BaseUIComponent implements NoviceTarget {
  closeBtn!: Part<BaseButton>;
  cultivatePrefab!: Part<RowTemplate>;
  heroDeployedPrefab!: Part<RowTemplate>;
  tabPageContainer!: Part<Node>;
  tabBtnContainer!: Part<Node>;
  /** The tab of the list of all heroes. */
  yangchengbtn!: Part<TabPageButton>;
  /** The tab of the line-up. */
  buzhenbtn!: Part<TabPageButton>;
  private options: HeroManagementOptions = {};
  private host!: PageHost<number>;

  /**
   * The order gives each tab its index, since `onShow` passes on the position in this array.
   */
  private get buttons(): TabPageButton[] {
    return [this.yangchengbtn, this.buzhenbtn];
  }

  override onLoad(): void {
    this.addEvent(EventEnum.REMOVE_HERO_MANAGER_VIEW, this.close);
    this.host = new PageHost<number>(this, {
      container: this.tabPageContainer,
      sourceOf: index => (index === DEPLOY ? this.heroDeployedPrefab : this.cultivatePrefab),
      // Reads the options when the page is created, so they must be stored before a page is
      // chosen. Pages without a `HeroCultivateView` are left as they are. If no tab was requested,
      // `selectedIdx` becomes -1.
      onCreate: page => {
        const collection = page.getComponent(HeroCultivateView);
        if (collection) collection.params = { selectedIdx: this.options.detailSelectIndex ?? -1, isAutoDaemon: !!this.options.isDaemon };
      },
    });
  }
  /** May be called again while the window is open. */
  override onShow(options: HeroManagementOptions = {}): void {
    // Must come first: `getStartIndex` and the host's `onCreate` both read this field.
    this.options = options;
    liftTopBar(this, { hideMenu: true });
    this.buttons.forEach((tabButton, index) => {
      // The text keys count from 1, so index 0 gets `hero_manage_tab_page1`.
      tabButton.setData(index, {
        btnTxt: languages[`hero_manage_tab_page${index + 1}`],
        isLock: !isOpen(index),
        btnClickCallback: () => this.onPageChangeCallback(index),
        lockCallback: () => this.tabUnopen(),
        checkRedDot: (_, dot) => this.bindingRedDot(index, dot),
      });
    });
    // Follows the loop because `setData` hands each tab the index by which the selected one is
    // found.
    this.onPageChangeCallback(this.getStartIndex());
    this.tabBtnContainer.active = !options.hideTabBtn;
  }
  override onClose(): void {
    TeamModule.Instance.heroManageRedDotCheck();
  }

  getStartIndex(): number {
    // Takes the first open page among the requested one, the list and the line-up. If 1 is
    // requested but locked, the candidates 1, 0, 1 give 0, provided that the list is open. If both
    // pages are locked, the result is still 0.
    return [this.options.defaultIndex ?? CULTIVATE, CULTIVATE, DEPLOY].find(isOpen) ?? CULTIVATE;
  }
  onPageChangeCallback(index: number): void {
    // Showing the window again on the same page therefore neither chooses it anew nor touches the
    // red dot.
    if (index === this.host.chosen) return;
    void this.host.choose(index);
    // Opening the line-up counts as having seen what its dot announced.
    if (index === DEPLOY) RedDotModule.Instance.setRedDotCount(TABS[DEPLOY].dot, 0);
    for (const tabButton of this.buttons) tabButton.setSelected(tabButton.index === index);
  }
  bindingRedDot(index: number, dot: RedDotItemView): void {
    RedDotModule.Instance.bindingWithRedDotItemView(TABS[index].dot, dot);
  }
  tabUnopen(): void {
    tell(languages.common_tip_coming_soon);
  }

  /** Opens the page on which the tutorial's step takes place. */
  getNoviceNode(point: NoviceStartPoint, step: number): NoviceTarget | undefined {
    // Step 4 of either tutorial belongs to the list, and step 7 of `NoviceUpgradeHero` to the
    // line-up. Other steps return undefined and leave the page unchanged.
    const isListStep = step === 4 && (point === NoviceUpgradeHero || point === NoviceHeroEquipment);
    if (!isListStep && !(point === NoviceUpgradeHero && step === 7)) return undefined;
    const index = isListStep ? CULTIVATE : DEPLOY;
    this.onPageChangeCallback(index);
    // The change of page isn't awaited, so the page may not be in the map yet. The result is then
    // undefined.
    const page = this.host.pages.get(index);
    return isListStep ? page?.need(HeroCultivateView) : page?.need(HeroDeployedView);
  }
  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return isClosingStep(point, step) ? this.closeBtn.node : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    if (isClosingStep(point, step)) this.close();
  }
}

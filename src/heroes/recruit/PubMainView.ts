/*
 * Lists the pools as tabs and shows the page of the chosen one. `onShow` builds the tabs from the
 * data in `PubModule` and picks one, and `selectedTab` passes the choice to a `PageHost`. The
 * host's callbacks mark the tab, link a new page to the hall, and tell pages when they are shown
 * or hidden. Pools announced later arrive through `ACTIVITY_ONLINE`, which adds the missing tabs.
 * The bars can be hidden and brought back through the hall, which also restores the top bar on
 * closing if it is still hidden.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import type { ViewLayer } from '#ui/lists/ViewLayer';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { PubMainViewTabData } from './model/PubMainViewTabData';
import { PUB_PERMANENT_SCHEDULE_ID } from './PubEnum';
import { PubMainTabItemView } from './PubMainTabItemView';
import { PubModule } from './PubModule';
import { type PubPageHost, PubRecruitBaseView } from './pages/PubRecruitBaseView';
import { PubView } from './pages/PubView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubMainView: PubMainView;
  }
}

/**
 * Step 5 of the pub tutorial is the hall's own close button. The page handles the other steps.
 */
const isCloseStep = (point: NoviceStartPoint, step: number): boolean => point === NoviceStartPoint.NovicePub && step === 5;

/** The recruitment hall, with a page for each pool. A new instance is created on every visit. */
export class PubMainView extends BaseUIComponent implements PubPageHost, NoviceTarget {
  tabContainer!: Part<Node>;
  tabItem!: Part<RowTemplate>;
  closeBtn!: Part<Button>;
  panel!: Part<Node>;
  /** The templates of the pages that are part of the hall's prefab, by the pool's `NodePath`. */
  ownPages!: Part<Readonly<Record<string, RowTemplate>>>;
  bottomAnim!: Part<ClipAnimation>;
  private onClosed: (() => void) | null | undefined;
  /**
   * Keeps `playBottomAppear` from replaying the animation when the bars are already there, and
   * tells `onClose` whether the top bar must be restored.
   */
  private areBarsHidden = false;
  /** The schedule id of the pool to open, while that pool's activity hasn't been announced yet. */
  private awaitedScheduleID: number | null | undefined;
  /**
   * Keyed by the data object itself, which `onChoose` compares by identity. Replacing a key with
   * an equal object while the hall is open would leave its tab unmarked.
   */
  private readonly tabs = new Map<PubMainViewTabData, PubMainTabItemView>();
  private pages!: PageHost<PubMainViewTabData>;

  override onLoad(): void {
    // The pools are announced one by one after the login. A pool that has ended keeps its tab until the hall closes.
    this.addEvent(EventEnum.ACTIVITY_ONLINE, type => {
      if (type === pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP) this.showTabs();
    });
    this.pages = new PageHost(this, {
      container: this.panel,
      sourceOf: tab => this.sourceOf(tab),
      onChoose: chosen => {
        for (const [tab, item] of this.tabs) item.selectedImage.active = tab === chosen;
      },
      onCreate: page => {
        page.need(PubRecruitBaseView).parentView = this;
      },
      onShow: (page, tab) => void page.need(PubRecruitBaseView).onShow(tab.ScheduleID),
      onHide: page => page.need(PubRecruitBaseView).onHide(),
    });
  }
  private sourceOf({ PrefabPath, NodePath = '' }: PubMainViewTabData): string | RowTemplate {
    // A prefab path takes precedence over a template of the hall. A pool with neither causes an
    // error here, before the host tries to build a page.
    const source = PrefabPath ?? this.ownPages[NodePath];
    if (!source) throw new Error(`attemp find viewPath is NULL in PubMainView ! path: ${NodePath}`);
    return source;
  }

  /** Opens the pool with the schedule id. Without an id, or if that pool isn't listed, opens the last pool. */
  override onShow(
    onClosed?: (() => void) | null,
    layer?: ViewLayer | null,
    scheduleID?: number | null,
    onShown?: (() => void) | null,
  ): void {
    const bus = EventManager.Instance;
    this.onClosed = onClosed;
    if (layer) bus.emit(EventEnum.SET_VIEW_LAYER, { viewForms: this.getViewForm(), viewLayer: layer });
    this.showTabs();
    const tabs = [...this.tabs.keys()];
    // The id 0 is a real id, that of the permanent pool, so a missing id must not be replaced by 0
    // or tested by truthiness.
    const wanted = tabs.find(({ ScheduleID }) => ScheduleID === scheduleID);
    this.selectedTab(wanted ?? tabs[tabs.length - 1]);
    // Must come after `selectedTab`, which clears the field. If pool 7 is asked for but not listed
    // yet, the last pool opens now, and `showTabs` switches to 7 once it is announced.
    if (!wanted) this.awaitedScheduleID = scheduleID;
    void AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_CHAMBER_BGM);
    bus.emit(EventEnum.TOP_VIEW_ANIMATION, true);
    bus.emit(EventEnum.PUB_ENTER_VIEW);
    onShown?.();
  }
  private showTabs(): void {
    for (const [at, tab] of PubModule.Instance.Data.getViewTabDataList().entries()) {
      // `showTabs` runs again for each announced pool, so pools that already have a tab are
      // skipped. Their schedule ids are compared, not the data objects.
      if ([...this.tabs.keys()].some(({ ScheduleID }) => ScheduleID === tab.ScheduleID)) continue;
      const item = this.tabContainer.add(makeRow(this.tabItem)).need(PubMainTabItemView);
      // Puts a late tab at its place in the list instead of at the end.
      item.node.siblingIndex = at;
      item.setData(tab, () => this.selectedTab(tab));
      this.tabs.set(tab, item);
      if (tab.ScheduleID === this.awaitedScheduleID) this.selectedTab(tab);
    }
  }
  selectedTab(tab: PubMainViewTabData): void {
    // Any choice ends the wait, so a pool that is announced late can't pull the player away from a
    // tab tapped in the meantime.
    this.awaitedScheduleID = null;
    liftTopBar(this, { keepButtons: true, currency: tab.ScheduleID === PUB_PERMANENT_SCHEDULE_ID ? 'Pub' : 'PubUp' });
    void this.pages.choose(tab);
  }
  override onClose(): void {
    this.onClosed?.();
    this.onClosed = null;
    // Goes through all created pages, not just the visible one, so that each can end what it has
    // running.
    for (const page of this.pages.pages.values()) page.need(PubRecruitBaseView).onHide();
    void AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_HOME_BGM);
    void PubModule.Instance.reddotCheck();
    if (this.areBarsHidden) EventManager.Instance.emit(EventEnum.TOP_VIEW_ANIMATION, true);
  }

  private showBars(isShown: boolean): void {
    this.areBarsHidden = !isShown;
    EventManager.Instance.emit(EventEnum.TOP_VIEW_ANIMATION, isShown);
    this.bottomAnim.play(isShown ? 'PubMainView_appear' : 'PubMainView_disappear');
  }
  playBottomAppear(): void {
    if (this.areBarsHidden) this.showBars(true);
  }
  playBottomDisappear(): void {
    this.showBars(false);
  }

  // --- the tutorial, which runs on the permanent page

  private get permanentPage(): PubView | undefined {
    // Undefined until a page is active, and also while the active page has no `PubView`. The
    // tutorial then gets no node, and its clicks do nothing.
    return [...this.pages.pages.values()].find(({ active }) => active)?.getComponent(PubView) ?? undefined;
  }
  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    const page = this.permanentPage;
    return page && (isCloseStep(point, step) ? this.closeBtn.node : page.getNoviceStepNode(point, step));
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    if (this.permanentPage && isCloseStep(point, step)) this.close();
    else await this.permanentPage?.noviceStepNodeClickFunction(point, step);
  }
}

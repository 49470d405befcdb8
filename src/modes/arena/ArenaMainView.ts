import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { ArenaBattleModule } from './ArenaBattleModule';
import { ArenaPage } from './ArenaPage';
import { PeakArenaModule } from './PeakArenaModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaMainView: ArenaMainView;
  }
}

const { ARENA_TYPE_NORMAL: NORMAL, ARENA_TYPE_PEAK: PEAK } = pb.ARENA_TYPE;

/** The hub of the arenas, with a page for each. It is closed for every fight, and opened again while the world is still loading. */
export class ArenaMainView extends BaseUIComponent {
  viewParent!: Part<Node>;
  tabGroup!: Part<TabGroup>;
  closeBtn!: Part<BaseButton>;
  peakIconRedDotItem!: Part<RedDotItemView>;
  normalBackdrop!: Part<Node>;
  peakBackdrop!: Part<Node>;
  private pages!: PageHost<pb.ARENA_TYPE>;

  override onLoad(): void {
    this.pages = new PageHost<pb.ARENA_TYPE>(this, {
      container: this.viewParent,
      sourceOf: type => `System/Arena/Prefabs/${type === PEAK ? 'Peak/PeakArenaMainView' : 'Normal/NormalArenaMainView'}`,
      onChoose: type => {
        this.normalBackdrop.active = type !== PEAK;
        this.peakBackdrop.active = type === PEAK;
      },
      onShow: page => void page.getComponentsInChildren(ArenaPage)[0].show(),
    }).useTabs(this.tabGroup, [NORMAL, PEAK]);
    this.tabGroup.getButtons()[1].button.onClick(this.onPeakResetingClickCall, this);
    this.closeBtn.addClick(() => this.onCloseBtnClick());
  }

  /**
   * Opens the page of the last fight, otherwise that of `type`. A jump from elsewhere may pass other arguments: the normal arena opens
   * then.
   */
  override onShow(type?: unknown): void {
    liftTopBar(this, { hideMenu: true });
    void this.offerPeakArena();
    void this.pages.choose((ArenaBattleModule.Instance.getLastFightArenaType() || type) === PEAK ? PEAK : NORMAL);
  }

  private async offerPeakArena(): Promise<void> {
    const token = this.getCancelToken();
    const hasStarted = await PeakArenaModule.Instance.peakSeasonIsStart();
    if (token.isCancellationRequested) return;
    this.tabGroup.activeButtons(hasStarted, 1);
    if (!hasStarted) return;
    const dots = RedDotModule.Instance;
    const tabDot = RedDotEnum.RED_DOT_TYPE_PEAK_ARENA_BOTTOM_ICON;
    dots.registerWithChild(tabDot, RedDotEnum.RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON);
    dots.registerWithChild(tabDot, RedDotEnum.RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT);
    dots.bindingWithRedDotItemView(tabDot, this.peakIconRedDotItem);
  }

  /** Shows a toast during the peak arena's daily rest. */
  private onPeakResetingClickCall(): void {
    PeakArenaModule.Instance.Data.isResetIng(true);
  }

  /** Closes the hub. Adds at most one fight to the tasks' progress, however many took place; the server counts each. */
  private onCloseBtnClick(): void {
    const context = ArenaBattleModule.Instance;
    this.close();
    if (context.hadFightedNormalBattle) TaskCenterModule.Instance.updateArenaTimes();
    context.hadFightedNormalBattle = false;
    context.dispose();
  }
}

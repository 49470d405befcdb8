import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { ElementTowerModule } from '#modes/towers/ElementTowerModule';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { TowerBattleModule } from '../TowerBattleModule';
import { BaseTowerMainView } from './BaseTowerMainView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TowerView: TowerView;
  }
}

const { TOWER_TYPE_TRIAL: TRIAL, TOWER_TYPE_ELEMENT: ELEMENT } = pb.TOWER_TYPE;

/** The hub of the towers, with a page for each. It is closed for every fight, and opened again while the world is still loading. */
export class TowerView extends BaseUIComponent {
  viewParent!: Part<Node>;
  tabGroup!: Part<TabGroup>;
  closeBtn!: Part<BaseButton>;
  /** Blocks touches while a page plays an animation. */
  emptyRaycastTotalNode!: Part<Node>;

  /** Resolves when the map resumes after the hub has opened. */
  mapResumeComplete!: Promise<void>;
  private pages!: PageHost<pb.TOWER_TYPE>;

  override onLoad(): void {
    this.pages = new PageHost<pb.TOWER_TYPE>(this, {
      container: this.viewParent,
      sourceOf: type => `System/Tower/Prefabs/${type === ELEMENT ? 'ElementTower/ElementTowerMainView' : 'TrialTower/TrialTowerMainView'}`,
      onShow: page => void page.getComponentsInChildren(BaseTowerMainView)[0].show(this),
    }).useTabs(this.tabGroup, [TRIAL, ELEMENT]);
    this.closeBtn.addClick(() => {
      this.close();
      TowerBattleModule.Instance.dispose();
    });
    this.mapResumeComplete = new Promise(resolve => this.addEvent(EventEnum.MAP_RESUME, () => resolve()));
    void this.offerElementTower();
  }

  /**
   * Opens the page of the last fight, otherwise that of `type`. A jump from elsewhere may pass other arguments: the trial tower opens then.
   */
  override onShow(type?: unknown): void {
    liftTopBar(this, { hideMenu: true });
    void this.pages.choose((TowerBattleModule.Instance.getLastFightTowerType() || type) === ELEMENT ? ELEMENT : TRIAL);
  }

  private async offerElementTower(): Promise<void> {
    const hasStarted = await ElementTowerModule.Instance.elementTowerIsStart();
    if (this.isValid) this.tabGroup.activeButtons(hasStarted, 1);
  }
}

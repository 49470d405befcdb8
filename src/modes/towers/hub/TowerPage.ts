import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { ListView } from '#engine/widgets/listView';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { playEntrance } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { TowerModule } from '../BaseTowerModule';
import type { BaseTowerData } from '../data/BaseTowerData';
import type { TowerItemData } from '../data/TowerItemData';
import { TRIAL_TOWER_MAX_AVATOR_COUNT } from '../data/TrialTowerConst';
import type { TowerMainItemView } from './TowerMainItemView';
import type { TrialTowerMainRewardProgressView } from './TrialTowerMainRewardProgressView';

/** Where in the list's window the current floor comes to lie. */
const PLACEMENT = 0.75;

/** The first half of a tower's page: what it shows, and the climb from one floor to the next. */
export abstract class TowerPage extends BaseComponent {
  itemScroll!: Part<ListView<TowerItemData>>;
  progressView!: Part<TrialTowerMainRewardProgressView>;
  fightBtn!: Part<BaseButton>;
  fightBtnAnimation!: Part<ClipAnimation>;
  /** The two faces of the main button. */
  fightNode!: Part<Node>;
  openBoxNode!: Part<Node>;
  fightCostItem!: Part<CommonCostItem>;
  maxFloorContent!: Part<Node>;
  mainAnimation!: Part<ClipAnimation>;
  downCloudNode!: Part<Node>;

  protected abstract readonly module: TowerModule;

  protected get tower(): BaseTowerData {
    return this.module.Data;
  }

  /** In the list, where higher floors come first. */
  protected get currentFloorIndex(): number {
    return this.itemScroll.DataSource.findIndex(item => item.floor === this.tower.currentFloor);
  }

  /** A sequence that waits here ends with the page. */
  protected pause(seconds: number): Promise<unknown> {
    return new Promise(resolve => this.scheduleOnce(resolve, seconds));
  }

  protected cell(below = 0): TowerMainItemView | null {
    return this.itemScroll.getItemByListId<TowerMainItemView>(this.currentFloorIndex + below);
  }

  protected scrollToFloor(below: number, seconds = 0): void {
    this.itemScroll.scrollTo(this.currentFloorIndex + below, seconds, PLACEMENT);
  }

  /** With `isToUnlock` the current floor is drawn as it was before the player reached it. `below`: as for `scrollToFloor`. */
  protected fillList(isToUnlock: boolean, below: number): void {
    const { towerMainItemDatas: floors, currentFloor } = this.tower;
    for (const item of floors) if (item.floor === currentFloor) item.useLockState = isToUnlock;
    const index = floors.findIndex(item => item.floor === currentFloor);
    this.itemScroll.setDataSourceAt(floors, index + below, PLACEMENT);
    // The first floor stands on the ground.
    this.downCloudNode.active = index < floors.length - 1;
  }

  /** The main button with the face that fits, or at the top the notice in its place. */
  protected showMainButton(): void {
    const item = this.tower.currentTowerItemData;
    if (!item) return;
    const isAtTop = this.tower.isMaxFloor && !item.hasBoxToOpen;
    this.maxFloorContent.active = isAtTop;
    this.fightBtn.node.active = !isAtTop;
    this.openBoxNode.active = item.hasBoxToOpen;
    this.fightNode.active = !item.hasBoxToOpen;
    this.fightCostItem.init(item.getFightCost());
    if (!isAtTop) void playEntrance(this.fightBtnAnimation, 'fightBtn');
  }

  /** From the floor below, which is in sight, to the current one. */
  protected async playNextItemEffect(followsBox: boolean): Promise<void> {
    const { tower } = this;
    this.progressView.updateView(tower.currentFloor - (followsBox ? 0 : 1), tower);
    await this.pause(0.7);
    this.cell(1)?.stamp();
    await this.pause(0.8);
    if (!followsBox) {
      this.progressView.updateView(tower.currentFloor, tower, 0.15);
      await this.pause(0.45);
    }
    this.scrollToFloor(0, 0.8);
    AudioManager.Instance.playSoundWithPath(AudioNames.TOWER_MOVE_NORMALLY);
    await this.pause(0.7);
    await this.unlockFloor();
    await this.revealFloor();
    tower.lastFightIsWin = false;
  }

  protected async unlockFloor(): Promise<void> {
    AudioManager.Instance.playSoundWithPath(AudioNames.TOWER_UNLOCK_LEVEL);
    this.cell()?.unlock();
    await this.pause(1);
  }

  protected async revealFloor(): Promise<void> {
    this.cell()?.light();
    if (!this.tower.currentTowerItemData?.isTreasure) {
      for (let slot = 0; slot < TRIAL_TOWER_MAX_AVATOR_COUNT; slot++) {
        this.cell()?.showEnemy(slot);
        await this.pause(0.1);
      }
      await this.pause(0.2);
      this.cell()?.showRewards(true);
    }
    await this.pause(0.3);
    this.showMainButton();
  }
}

import type { Node } from '#engine/node';
import type { ListView } from '#engine/widgets/listView';
import { AudioManager } from '#framework/audio/AudioManager';
import type { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { pause } from '#ui/helpers/animationWaits';
import type { BaseTowerData } from '../data/BaseTowerData';
import type { TowerItemData } from '../data/TowerItemData';
import { TRIAL_TOWER_MAX_AVATOR_COUNT } from '../data/TrialTowerConst';
import type { TowerMainItemView } from './TowerMainItemView';
import type { TrialTowerMainRewardProgressView } from './TrialTowerMainRewardProgressView';

/** The place of the current floor in the list's window, as a share of its height. */
const FLOOR_PLACEMENT = 0.75;

interface Page extends BaseComponent {
  readonly itemScroll: ListView<TowerItemData>;
  readonly progressView: TrialTowerMainRewardProgressView;
  readonly downCloudNode: Node;
}

/** Animates the climb from one floor of a tower's page to the next. */
export class TowerClimb {
  private readonly page: Page;
  private readonly tower: BaseTowerData;

  constructor(page: Page, tower: BaseTowerData) {
    this.page = page;
    this.tower = tower;
  }

  /**
   * Fills the list, and scrolls to the floor that is `floorsBelow` floors under the current one. With `isToUnlock`, the current floor is
   * still drawn as locked.
   */
  fillList(isToUnlock: boolean, floorsBelow: number): void {
    const { towerMainItemDatas: floors, currentFloor } = this.tower;
    for (const item of floors) if (item.floor === currentFloor) item.useLockState = isToUnlock;
    const index = floors.findIndex(item => item.floor === currentFloor);
    this.page.itemScroll.setDataSourceAt(floors, index + floorsBelow, FLOOR_PLACEMENT);
    // The first floor stands on the ground, without clouds below it.
    this.page.downCloudNode.active = index < floors.length - 1;
  }

  scrollToFloor(floorsBelow: number, seconds: number): void {
    this.page.itemScroll.scrollTo(this.listIndexOf(floorsBelow), seconds, FLOOR_PLACEMENT);
  }

  cell(floorsBelow = 0): TowerMainItemView | null {
    return this.page.itemScroll.getItemByListId<TowerMainItemView>(this.listIndexOf(floorsBelow));
  }

  /** The list's index of the floor that is `floorsBelow` floors under the current one. */
  private listIndexOf(floorsBelow: number): number {
    return this.page.itemScroll.DataSource.findIndex(item => item.floor === this.tower.currentFloor) + floorsBelow;
  }

  /** Plays the climb from the floor below to the current one. */
  async rise(followsBox: boolean): Promise<void> {
    const { page, tower } = this;
    page.progressView.updateView(tower.currentFloor - (followsBox ? 0 : 1), tower);
    await pause(page, 0.7);
    this.cell(1)?.stamp();
    await pause(page, 0.8);
    if (!followsBox) {
      page.progressView.updateView(tower.currentFloor, tower, 0.15);
      await pause(page, 0.45);
    }
    this.scrollToFloor(0, 0.8);
    AudioManager.Instance.playSoundWithPath(AudioNames.TOWER_MOVE_NORMALLY);
    await pause(page, 0.7);
    await this.unlockFloor();
    await this.revealFloor();
  }

  async unlockFloor(): Promise<void> {
    AudioManager.Instance.playSoundWithPath(AudioNames.TOWER_UNLOCK_LEVEL);
    this.cell()?.unlock();
    await pause(this.page, 1);
  }

  async revealFloor(): Promise<void> {
    this.cell()?.light();
    if (!this.tower.currentTowerItemData?.isTreasure) {
      for (let slot = 0; slot < TRIAL_TOWER_MAX_AVATOR_COUNT; slot++) {
        this.cell()?.showEnemy(slot);
        await pause(this.page, 0.1);
      }
      await pause(this.page, 0.2);
      this.cell()?.showRewards(true);
    }
    await pause(this.page, 0.3);
  }
}

/*
 * Shows the lost result and gives the current floor up as soon as it opens, so that the run can't
 * go on behind it. The buttons share one way out: close the view, wait until the floor has
 * returned to the world map, then open the view that belongs to the button, if it has one.
 */
import type { Part } from '#engine/parts';
import type { RunResult } from '#modes/core/RunResult';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { DUNGEON_STATUS_TYPE, DUNGEON_USER_OPTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { currentFloor } from './DungeonMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonDefeatView: DungeonDefeatView;
  }
}

/** Shown when a run is lost or given up. Every button leads back to the world. */
export class DungeonDefeatView extends BaseUIComponent {
  result!: Part<RunResult>;
  returnBtn!: Part<BaseButton>;
  upgradeBtn!: Part<BaseButton>;
  pubBtn!: Part<BaseButton>;
  trainingBtn!: Part<BaseButton>;

  override onLoad(): void {
    const views = GameViewCtrl.Instance;
    // One guard serves all four buttons, so a press on one also counts for the others while the
    // way out is under way.
    const guard = new PressGuard();
    const bind = (pressed: BaseButton, then?: () => unknown) => pressed.addClick(onePress(() => this.leave(then), guard));
    bind(this.returnBtn);
    bind(this.upgradeBtn, () => views.showHeroManagementView());
    bind(this.pubBtn, () => views.showPubMainView());
    bind(this.trainingBtn, () => views.showTrainingGroundView());
  }

  override onShow(): void {
    const floor = currentFloor();
    floor?.giveUp();
    for (const status of [DUNGEON_STATUS_TYPE.DUNGEON_STATUS_TYPE_1, DUNGEON_STATUS_TYPE.DUNGEON_STATUS_TYPE_2])
      if (floor) AnalyticsService.Instance.onDungeonReport(floor.MapType, status, DUNGEON_USER_OPTION_TYPE.DUNGEON_USER_OPTION_TYPE_4);
    void this.result.show('lose');
    void GameViewCtrl.Instance.closeDungeonMainView();
  }

  private async leave(then?: () => unknown): Promise<void> {
    this.close();
    // Without a floor, or when a change of map has already begun, this ends at once and the chosen
    // view still opens.
    await currentFloor()?.quitDungeonMap();
    then?.();
  }
}

/*
 * Lets the player pay to bring the dead team back before time runs out. The countdown and the
 * button compete for one answer: whichever comes first sets isAnswered, and the other then does
 * nothing. A respawn that succeeds goes back to the floor; a failed one and an expired countdown
 * lead to the defeat view.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { DungeonBagGrid } from './DungeonBagView';
import { currentFloor } from './DungeonMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonRespawnView: DungeonRespawnView;
  }
}

/** Offers the dead team a respawn for a price, until a countdown ends. */
export class DungeonRespawnView extends BaseUIComponent {
  grid!: Part<DungeonBagGrid>;
  respawnBtn!: Part<BaseButton>;
  cost!: Part<CommonCostItem>;
  leftTimeText!: Part<Label>;

  private endTime = 0;
  /** True once the player has answered, or the countdown has ended. */
  private isAnswered = false;

  override onLoad(): void {
    this.respawnBtn.addClick(() => this.respawn());
  }

  override onShow(): void {
    const floor = currentFloor();
    this.cost.init(floor?.getRespawnCost(), false, undefined, true);
    this.cost.setIconScale(0.6);
    this.grid.show();
    // With a game time of 1000 and a countdown of 30, the end is 1030, and 18 are left at 1012.
    // Without a floor the time is up at once.
    this.endTime = GameTime.getGameTime() + (floor?.getRespawnCD() ?? 0);
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.countDown);
    // Fills in the label now instead of at the next tick.
    this.countDown();
  }

  private countDown(): void {
    if (this.isAnswered) return;
    const left = Math.max(0, this.endTime - GameTime.getGameTime());
    this.leftTimeText.string = Formatter.formatTimeStr(left);
    if (left) return;
    this.isAnswered = true;
    this.close();
    void GameViewCtrl.Instance.showDungeonDefeatView();
  }

  private async respawn(): Promise<void> {
    const floor = currentFloor();
    if (this.isAnswered || !floor || !this.cost.isEnough(true, false)) return;
    // Set before the request, so that the countdown can't open the defeat view while the reply is
    // awaited.
    this.isAnswered = true;
    const { isSuccess, respawnInfo } = await floor.requestRespawn();
    this.close();
    // Uses the floor for which the request was made, not whichever is current after the wait.
    if (isSuccess) floor.onRespawnTeamUnit(respawnInfo);
    else void GameViewCtrl.Instance.showDungeonDefeatView();
  }
}

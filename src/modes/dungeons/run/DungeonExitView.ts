/*
 * Lets the player continue or give up a paused floor; both buttons close the view, and closing
 * asks the floor to resume.
 */
import type { Part } from '#engine/parts';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { currentFloor } from './DungeonMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonExitView: DungeonExitView;
  }
}

/** Asks whether to give up the run. Continues the floor when it closes. */
export class DungeonExitView extends BaseUIComponent {
  btnLeave!: Part<BaseButton>;
  btnContinue!: Part<BaseButton>;

  override onLoad(): void {
    this.btnContinue.addClick(() => this.close());
    this.btnLeave.addClick(() => {
      // Must come before close(): onClose calls resumeFloor, which leaves the map paused only
      // because giveUp has already marked the run as left.
      currentFloor()?.giveUp();
      this.close();
      void GameViewCtrl.Instance.showDungeonDefeatView();
    });
  }

  override onClose(): void {
    currentFloor()?.resumeFloor();
  }
}

/*
 * Shows the won result with the play time, then the rewards. It serves two cases: after a played
 * run it remembers the floor on opening and leaves it on closing, while after a sweep there is no
 * floor to leave and no time to show.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { gainsOf, type RewardGrid } from '#modes/core/RewardGrid';
import type { RunResult } from '#modes/core/RunResult';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { currentFloor, type DungeonMapManager } from './DungeonMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonPassView: DungeonPassView;
  }
}

/** Shows the rewards of a cleared or swept dungeon. */
export class DungeonPassView extends BaseUIComponent {
  result!: Part<RunResult>;
  loot!: Part<RewardGrid>;
  passTimeText!: Part<Label>;
  returnBtn!: Part<BaseButton>;

  private floor: DungeonMapManager | undefined;

  override onLoad(): void {
    this.returnBtn.addClick(() => this.close());
  }

  override async onShow(rewards: Rewards, isSweep = false): Promise<void> {
    // A sweep stores undefined even if a floor happens to be open, so that closing the view
    // doesn't end that run.
    this.floor = isSweep ? undefined : currentFloor();
    this.passTimeText.node.active = !isSweep;
    const time = Formatter.formatTimeStr(DungeonCenterModule.Instance.getDungeonPlayedTime());
    if (!isSweep) this.passTimeText.string = Formatter.formatText(languages.summon_dungeon_pass_time, time);
    const gains = gainsOf(rewards).sort(DungeonCenterModule.sortPropData);
    // The rewards wait for the result to finish appearing, and stay hidden if it reports that it
    // didn't.
    if (await this.result.show('win'))
      this.loot.show(gains, { appear: true, delay: 0.067, disableEquipControl: true, disableRuneControl: true });
  }

  /** Leaves the floor, which stays paused behind this view. */
  override onClose(): void {
    // The return to the world map hangs on closing, not on the button, so it follows however the
    // view is closed.
    void this.floor?.quitDungeonMap();
  }
}

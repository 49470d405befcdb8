/*
 * Base of the views that end a boss fight: showResult fills in the battle time, plays the result
 * and then lets the loot appear. Closing the view makes the map quit, so a subclass has to call
 * showResult first, which is where the map is remembered.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import type { BasePropData } from '#items/records/BasePropData';
import type { RewardGrid } from '#modes/core/RewardGrid';
import type { RunResult } from '#modes/core/RunResult';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { type BossMapManager, currentBossMap } from './BossMapManager';

/** The result of a fight against a boss. `bossResult` of the kit has the parts. */
export abstract class BossResultView extends BaseUIComponent {
  result!: Part<RunResult>;
  /** The text on the crest. */
  title!: Part<Label>;
  loot!: Part<RewardGrid>;
  passTimeText!: Part<Label>;
  returnBtn!: Part<BaseButton>;

  private map: BossMapManager | undefined;

  override onLoad(): void {
    this.returnBtn.addClick(() => this.close());
  }
  /** Leaves the map, which stays paused behind this view. */
  override onClose(): void {
    void this.map?.quit();
  }

  protected async showResult(seconds: number, gains: readonly BasePropData[]): Promise<void> {
    this.map = currentBossMap();
    this.passTimeText.string = Formatter.formatText(languages.common_battle_time, Utils.formatTimeToHMS(seconds));
    // Emptied first, so that no items are visible while the result plays. Without gains the whole
    // grid stays hidden.
    this.loot.show([]);
    this.loot.node.active = gains.length > 0;
    // The loot appears only if the awaited call reports success; otherwise the grid stays empty.
    if (await this.result.show('challenge'))
      this.loot.show(gains, { appear: true, delay: 0.067, disableEquipControl: true, disableRuneControl: true });
  }
}

/*
 * Turns the player's answer to a defeat into a respawn or a loss. The run is already paused when
 * the view opens, and it stays so until `onRespawnTeamUnit` lifts the pause or `lose` ends it.
 */
import type { Part } from '#engine/parts';
import type { RichText } from '#engine/widgets/richText';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { currentRun, RunMapManager } from './RunMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTempleBattleRespawnView: RunRespawnView;
    ThreeKingDomsBattleRespawnView: RunRespawnView;
  }
}

/** Offers the dead team a respawn for a price. Without a respawn, the run is lost. */
export class RunRespawnView extends BaseUIComponent {
  respawnBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;
  price!: Part<CommonCostItem>;
  respawnCount!: Part<RichText>;

  private readonly run = currentRun(RunMapManager);
  private isAnswered = false;

  override onLoad(): void {
    this.respawnBtn.addClick(() => this.answer(true));
    this.cancelBtn.addClick(() => this.answer(false));
  }

  override onShow(): void {
    const terms = this.run?.battleData.respawnData;
    if (!terms) return;
    // The price rises with each respawn used: with a first cost of 10, an increase of 5 and 1 of 3
    // respawns left, it is 10 + 5 * 2 = 20.
    this.price.initByPropId(terms.getCostPropId(), terms.getCostPropCount(), false, 0.6, true);
    this.respawnCount.string = Formatter.formatText(languages.havoc_temple_respawn_times, terms.leaveTime);
  }

  private async answer(wantsToRise: boolean): Promise<void> {
    if (this.isAnswered) return;
    // Set before the request is awaited and never reset, so a second press can't pay twice or give
    // up while the reply is pending.
    this.isAnswered = true;
    // A refusal or too small a balance stops here without a request, and a null reply counts as a
    // loss as well.
    const reply = wantsToRise && this.price.isEnough(true, false) && (await this.run?.requestRespawn());
    this.close();
    // If the run has ended during the wait, for instance by a victory, both calls return without
    // effect.
    if (reply) this.run?.onRespawnTeamUnit(reply.RespawnInfo);
    else this.run?.lose();
  }
}

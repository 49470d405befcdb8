/*
 * Lets the player dig out a deposit by paying once: the hit clip plays during the payment, and
 * after the unlock the deposit plays its disappearance, hands over the rewards and leaves the map.
 */
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { announce } from '../functions/ceremony';
import { takeQuietly } from '../functions/FunctionUnit';
import { ClipController, VanishingUnit } from './VanishingUnit';

/** A deposit that is dug out once, for a price. */
export class FunctionSpecialMaterialUnit extends VanishingUnit {
  protected override _unitType: number = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_SPECIAL_MATERIAL;
  declare protected _controller: FunctionSpecialMaterialController;

  protected playUnlockClip(): Promise<void> {
    return this._controller.playHitAnimation();
  }
  protected async vanish(rewards: Rewards): Promise<void> {
    // Awaited so that the unit isn't removed in the middle of the clip.
    await this._controller.playDisappearAnimation();
    announce(languages.function_special_material_unlock_tip);
    takeQuietly(rewards);
    this.markUnlocked();
    this._removeFromWorld();
    this.resumeMap();
  }
}

export class FunctionSpecialMaterialController extends ClipController {
  protected get prefabPath(): string {
    return `Main/Unit/Prefabs/SpecialMaterial/Animation_${this._unit.getResID()}`;
  }
  protected get idleClip(): string {
    return this.clipOf('idle');
  }

  async playHitAnimation(): Promise<void> {
    await this.playClip(this.clipOf('hit'));
    // Fills the time until the server accepts. If it already has, vanish goes straight on to the
    // disappearance.
    this.loop(this.idleClip);
  }
  playDisappearAnimation(): Promise<void> {
    return this.playClip(this.clipOf('disappear'));
  }
  private clipOf(kind: 'idle' | 'hit' | 'disappear'): string {
    // For resource id 7, the kind 'hit' gives SpecialMaterialFunction_7_hit.
    return `SpecialMaterialFunction_${this._unit.getResID()}_${kind}`;
  }
}

import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Point } from '#engine/node';
import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import type { Rewards } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { FunctionController } from '../functions/FunctionController';
import { FunctionUnit, type UnlockReply } from '../functions/FunctionUnit';

/** Map pixels from the unit's foot up to the point where the price lands. */
const THROW_HEIGHT = 49;

/** A mist or a deposit. Its clip plays while the player pays; it disappears once the clip has ended and the server has accepted. */
export abstract class VanishingUnit extends FunctionUnit {
  private unlockClip: Promise<void> | undefined;

  protected abstract playUnlockClip(): Promise<void>;
  protected abstract vanish(rewards: Rewards): unknown;

  override unitButtonOnClick(): void {
    this.tryUnlockFunction();
  }
  protected override _insufficientCost(cost: BasePropData): void {
    if (cost.getPropID() !== pb.PROP_ID.PROP_ID_WOOD) return;
    const shortage = pb.ACT_MANUAL_TRIGGER_EVENT.ACT_MANUAL_WOOD_RESOURCE_NOT_ENOUGH;
    void services.ActivityModule.triggerActivity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE, shortage);
  }
  protected override _unlockFunction(): void {
    this.unlockClip = this.playUnlockClip();
    super._unlockFunction();
  }
  protected override _unlockSuccess({ Rewards }: UnlockReply): void {
    this._unlock = true;
    this.dismissButton(true);
    void this.unlockClip?.then(() => this.vanish(Rewards));
  }
  /** Shows the button, unless the unit is about to disappear. */
  override showButton(onShown?: () => void): boolean {
    return !this._unlock && super.showButton(onShown);
  }
  /** Skipped after the unlock, since the map isn't updated until the unit disappears. */
  override checkUnlock(): void {
    if (!this._unlock) super.checkUnlock();
  }
}

/** Shows a prefab with animation clips instead of the unit's own pictures. */
export abstract class ClipController extends FunctionController {
  protected override _useBuildingButtonNodePos = true;
  private clips: ClipAnimation | undefined;

  protected abstract get prefabPath(): string;
  protected abstract get idleClip(): string;

  override async onLoadRes(): Promise<void> {
    await super.onLoadRes();
    const made = await this.addCustomNode(this.prefabPath, this.node);
    made?.setPosition(this._spriteNode?.x ?? 0, this._spriteNode?.y ?? 0);
    this.clips = made?.getComponentsInChildren(ClipAnimation)[0];
  }
  override async _loadAnimationFrameSet(): Promise<void> {}
  override setAnimationFrame(): void {
    for (const own of [this._animationNode, this._spriteNode]) if (own) own.active = false;
    this.loop(this.idleClip);
  }
  override getLootThrowPos(): Point {
    const { x, y } = this.getBlockCenter();
    return { x, y: y + THROW_HEIGHT };
  }

  protected loop(clip: string): void {
    if (!this._unit.isRelease) this.clips?.play(clip);
  }
  /** Plays a clip. Resolves when it ends or is interrupted. */
  protected async playClip(clip: string): Promise<void> {
    this.loop(clip);
    await untilEvent(this.clips);
  }
}

/*
 * Draws one reward chest and decides what a tap on it does. `updateItem` stores the claim
 * callback, its parameter and the loot, then hands the state to `updateRewardStatus`, which sets
 * the tick and picks the shaking or the resting chest. The tap handler reads these stored values
 * only when the tap comes, so a chest reused for another stage acts on its latest update.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import type { TipPlace } from '#items/tips/PropShowTipView';
import type { ItemEntry } from '#items/widget/itemEntry';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';

const { AVAILABLE_TYPE_INIT, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** A chest with rewards. It shakes while it can be claimed. Otherwise a tap shows its content. */
export class CommonChestIcon extends BaseComponent {
  btn!: Part<BaseButton>;
  numTxt!: Part<Label>;
  numNode!: Part<Node>;
  /** The shaking chest. */
  box!: Part<Node>;
  animation!: Part<ClipAnimation>;
  /** The chest at rest. */
  boxNormal!: Part<Node>;
  tickIcon!: Part<Node>;
  /** Position of the tip: 2 is above the chest, undefined wherever there is room. */
  tipPlace: TipPlace | undefined = 2;
  /**
   * With null, a tap on a chest that can't be claimed does nothing. An empty array still opens the
   * tip.
   */
  loots: readonly ItemEntry[] | null = null;
  currentAvailableType: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_INIT;
  // biome-ignore lint/suspicious/noExplicitAny: gets back the parameter that came with it
  claimCallBack: ((param: any) => void) | null = null;
  claimParam: unknown;

  override onLoad(): void {
    this.btn.onClick(this.clicked, this);
  }
  updateItem<P>(
    type: pb.AVAILABLE_TYPE,
    claim: ((param: P) => void) | null,
    param: P,
    loots: readonly ItemEntry[] | null,
    showNumber = false,
    text: string | number = '',
  ): void {
    this.claimCallBack = claim;
    this.claimParam = param;
    this.loots = loots;
    this.numNode.active = showNumber;
    // The label keeps its old text while the number is hidden.
    if (showNumber) this.numTxt.string = String(text);
    this.updateRewardStatus(type);
  }
  updateRewardStatus(type: pb.AVAILABLE_TYPE): void {
    this.currentAvailableType = type;
    // Tick and shaking are separate: INIT rests without a tick, ABLE shakes without one, COMPLETE
    // rests with one.
    this.tickIcon.active = type === AVAILABLE_TYPE_COMPLETE;
    if (type === AVAILABLE_TYPE_ABLE) this.playAnimation();
    else this.stopAnimation();
  }
  playAnimation(): void {
    this.box.active = true;
    // Exactly one of the two chests is active after either method, so they have to be switched
    // together.
    this.boxNormal.active = false;
    this.animation.play('ChestNode_idle');
  }
  stopAnimation(): void {
    this.animation.stop();
    this.box.active = false;
    this.boxNormal.active = true;
  }
  setBoxScale(x: number, y: number, _z = 1): void {
    this.btn.node.setScale(x, y);
  }

  private clicked(): void {
    // A claimable chest never falls back to the tip, even if there is no callback.
    if (this.currentAvailableType === AVAILABLE_TYPE_ABLE) this.claimCallBack?.(this.claimParam);
    else if (this.loots) void services.GameViewCtrl.showPropShowTipView(this.loots, this.node, this.tipPlace);
  }
}

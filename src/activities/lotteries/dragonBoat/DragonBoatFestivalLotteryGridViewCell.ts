/*
 * Draws one board position and plays the opening of its box. The cell keeps only its index and
 * reads the rest from the module whenever it draws its resting look, so bind has to come first. An
 * opening takes two calls: playOpening swaps the box for an animation and resolves when the
 * rewards may appear, and endOpening goes back to the resting look.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setNodeBlack } from '#framework/util/looks';
import { untilEvent } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import { sound } from '../common/effects';
import { DragonBoatFestivalLotteryModule } from './DragonBoatFestivalLotteryModule';

/** A position on the board, with or without a box. */
export class DragonBoatFestivalLotteryGridViewCell extends BaseComponent {
  btn!: Part<BaseButton>;
  contentNode!: Part<Node>;
  emptyNode!: Part<Node>;
  boxSp!: Part<Sprite>;
  status!: Part<readonly [closed: SpriteFrame, opened: SpriteFrame]>;
  hasClaimAnimation!: Part<ClipAnimation>;
  keyAnimation!: Part<ClipAnimation>;
  lightAnimation!: Part<ClipAnimation>;
  claimAnimation!: Part<SkeletonPlayer>;
  private index = 0;

  bind(index: number): void {
    this.index = index;
    // showLook leaves this light alone, so that the glow of a found key outlasts endOpening. It
    // therefore has to be switched off here, when the cell gets a new floor's box.
    this.lightAnimation.node.active = false;
    this.showLook();
  }

  /** Plays the opening of the box. Resolves at the moment when the rewards should appear. */
  async playOpening(isKey: boolean): Promise<void> {
    const { claimAnimation } = this;
    this.boxSp.node.active = false;
    claimAnimation.node.active = true;
    sound(isKey ? 'DRAGON_BOAT_FIND_KEY' : 'DRAGON_BOAT_BOX_OPEN');
    claimAnimation.setAnimation(0, isKey ? 'Large' : 'Ordinary');
    // Not awaited: the key rises at its own pace, while the 'pop' event alone decides when the
    // rewards appear.
    if (isKey) void this.raiseKey();
    await untilEvent(claimAnimation, 'pop');
  }
  endOpening(): void {
    this.showLook();
    // The node is active only for an opened box without the key, so the key's box skips this
    // animation.
    if (this.hasClaimAnimation.node.active) this.hasClaimAnimation.play();
  }

  private async raiseKey(): Promise<void> {
    // A falsy result means that the event didn't come, and the key and its light then stay as they
    // are.
    if (!(await untilEvent(this.claimAnimation, 'Key'))) return;
    this.keyAnimation.node.active = true;
    this.keyAnimation.play();
    if (!(await untilEvent(this.keyAnimation))) return;
    this.lightAnimation.node.active = true;
    this.lightAnimation.play('An_DragonBoatLotteryGridViewCell_Light');
  }
  private showLook(): void {
    const module = DragonBoatFestivalLotteryModule.Instance;
    const index = this.index;
    const isOpen = module.Data.hasOpenDic.has(index);
    // The box must be open as well, so a key position that is known already doesn't show on a
    // closed box.
    const showsKey = isOpen && module.isKey(index);
    this.contentNode.active = this.btn.interactable = module.hasGrid(index);
    this.emptyNode.active = !module.hasGrid(index);
    this.claimAnimation.node.active = false;
    this.keyAnimation.node.active = showsKey;
    this.hasClaimAnimation.node.active = isOpen && !showsKey;
    this.boxSp.node.active = !showsKey;
    // False becomes 0 and true becomes 1, which matches the order closed, opened.
    this.boxSp.frame = this.status[Number(isOpen)];
    setNodeBlack(this.boxSp.node, isOpen);
  }
}

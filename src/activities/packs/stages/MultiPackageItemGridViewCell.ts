/*
 * Draws a stage of a pack as a card and leads a claim from the tap to the next stage. A tap lets
 * the pack claim or sell its current stage, and the pack answers with the finish event. The
 * matching card then stores the claim, looks claimed and plays its animation. When the rewards are
 * closed, `finishClaim` tells the page to move on, or announces that the whole pack is done. Until
 * then `claim` blocks further taps.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { untilEvent } from '#ui/helpers/animationWaits';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { type ClaimInfo, isFree, type MultiPackageActivityItem, MultiPackageItemState as State } from './MultiPackageActivityItem';
import { MultiPackageHelpTool } from './MultiPackageHelpTool';
import { MultiPackageModule } from './MultiPackageModule';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * `slides` comes from the pack's `hasClaim`. With ten stages, finishing stage 4 slides the
     * cards, since 4 + 5 is less than 10, but finishing stage 5 doesn't.
     */
    [EventEnum.MULTI_PACKAGE_PLAY_RUN_ANIMATION]: [slides: boolean];
  }
}

/** The card of a stage. */
export class MultiPackageItemGridViewCell extends BaseComponent {
  bonusList!: Part<RewardStrip>;
  buyNode!: Part<BaseButton>;
  priceLabel!: Part<PriceTag>;
  freeNode!: Part<Node>;
  freeSpriteFrame!: Part<SpriteFrame>;
  cashSpriteFrame!: Part<SpriteFrame>;
  bkSp!: Part<Sprite>;
  lockNode!: Part<Node>;
  claimedNode!: Part<Node>;
  claimedAnimation!: Part<ClipAnimation>;
  limitLabel!: Part<Label>;
  indexLabel!: Part<Label>;
  private pack: MultiPackageActivityItem | null = null;
  private index = 0;
  /** The claim of this stage, from the claim until the player has closed the rewards. */
  private claim: ClaimInfo | null = null;

  override onLoad(): void {
    this.buyNode.addClick(onePress(() => this.onPress()));
  }
  override onEnable(): void {
    this.addEvent(EventEnum.MULTI_PACKAGE_CLAIM_FINISH, this.onClaimed);
    this.addEvent(EventEnum.REWARD_DISPLAY_VIEW_CLOSE, this.onDisplayClosed);
  }
  override onDisable(): void {
    this.offEvent();
    // A disabled card no longer hears that the rewards were closed. A claim left here would block
    // its taps and keep `isCelebrating` true.
    this.claim = null;
  }

  /**
   * The page reads this to hold back a redraw with fresh data while a card is still busy with its
   * claim.
   */
  get isCelebrating(): boolean {
    return this.claim !== null;
  }
  display({ item: pack, index }: { item: MultiPackageActivityItem; index: number }): void {
    this.pack = pack;
    this.index = index;
    const stage = pack.configDic.get(index);
    const state = pack.getIndexState(index);
    const isTaken = state === State.HAS_CLAIM;
    // Paid stages get the free picture too if the pack has its own row of pictures.
    this.bkSp.frame = isFree(stage) || MultiPackageHelpTool.ResDic.has(pack.activityID) ? this.freeSpriteFrame : this.cashSpriteFrame;
    this.priceLabel.show(pack.shopDataDic.get(index));
    // Must run before the lock is handled. It sets the grey look from `isTaken` alone, so it would
    // undo the grey of a locked stage.
    this.showTaken(isTaken);
    this.lockNode.active = state === State.LOCK;
    // The button stays active, so that a tap can explain why the stage is locked.
    if (this.lockNode.active) setNodeGray(this.buyNode.node, true);
    this.limitLabel.string = `${stage?.AvailableNum}/${stage?.AvailableNum}`;
    this.limitLabel.colour = isTaken ? 0xb6b6b6 : 0xffffff;
    this.bonusList.show(pack.getBonusByIndex(index));
    this.indexLabel.string = `Lv ${index}`;
  }

  private get isFree(): boolean {
    // Without a pack or a config row, the stage counts as paid.
    return isFree(this.pack?.configDic.get(this.index));
  }
  /**
   * Shows exactly one of the claimed mark, the free label and the price.
   */
  private showTaken(isTaken: boolean): void {
    this.claimedNode.active = isTaken;
    this.freeNode.active = !isTaken && this.isFree;
    this.priceLabel.node.active = !isTaken && !this.isFree;
    setNodeGray(this.buyNode.node, isTaken);
  }
  private async onPress(): Promise<void> {
    const { pack } = this;
    // Ignores taps from the claim until its rewards are closed, so a stage that can be taken
    // several times isn't claimed again too early.
    if (!pack || this.claim) return;
    const state = pack.getIndexState(this.index);
    if (state === State.CUR) {
      // For a free stage, the finish event is emitted within this call, so a card that still shows
      // the stage has its `claim` set afterwards.
      await pack.reqClaim();
      // If the player has turned the page meanwhile, no card handles the rewards, so book them here.
      if (!this.claim) MultiPackageModule.Instance.pending.book();
    } else tell(state === State.LOCK ? languages.multi_package_cant_buy_tips : languages.multi_package_has_buy_tips);
  }
  private async onClaimed(claim: ClaimInfo): Promise<void> {
    // Each enabled card gets this event, so the pack and the stage number must both match. A claim
    // of stage 3 is kept by the card for stage 3, and the card for stage 4 sets null.
    this.claim = claim.activityId === this.pack?.activityID && claim.curIndex === this.index ? claim : null;
    if (!this.claim) return;
    // Doesn't ask the pack for the state. If a stage can be taken twice, it is still the current
    // one after the first claim, yet the card looks claimed until the page draws it again.
    this.showTaken(true);
    this.claimedAnimation.play();
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_REWARD_CLAIM);
    // For a paid stage, `onDisplayClosed` continues.
    if (!this.isFree) return;
    await untilEvent(this.claimedAnimation);
    // If `book` returns a false value, the callback isn't relied on, and the claim is finished at
    // once. Otherwise the card would stay blocked.
    if (!MultiPackageModule.Instance.pending.book({ closeCallback: () => this.finishClaim() })) this.finishClaim();
  }
  /** Continues after a purchase, whose rewards aren't displayed by this card. Waits if more rewards follow. */
  private onDisplayClosed(): void {
    // A free stage is finished by the callback given to `book` instead.
    if (!this.isFree && !RewardManager.Instance.hasMoreToShow) this.finishClaim();
  }
  private finishClaim(): void {
    const { claim } = this;
    // Closing any reward display can lead here, even if this card has claimed nothing.
    if (!claim) return;
    // Cleared before the events, so their listeners no longer find the card busy and a repeated
    // call does nothing.
    this.claim = null;
    // The pack may already be at the next stage by now, so whether to slide is taken from the
    // stored claim and not worked out again.
    if (this.pack?.isClaimAll) EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_CLAIM_ALL_FINISH);
    else EventManager.Instance.emit(EventEnum.MULTI_PACKAGE_PLAY_RUN_ANIMATION, claim.animation);
  }
}

/*
 * Shows a limited pack with its artwork, rewards, price and countdown, and buys it on a press.
 * Binding fills the card, and a tick every second then updates the remaining time and the button
 * from the same pack. A purchase marks the card as busy, waits for the module's result, counts it
 * on the pack and has the module fetch the offers again.
 */
import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { Utility } from '#framework/util/Utility';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { PriceTag } from '#shop/purchase/PriceTag';
import type { BaseButton } from '#ui/views/BaseButton';
import type { LimitPackageItemData } from './LimitPackageData';
import { LimitPackageModule } from './LimitPackageModule';

export const cardClips = { appear: 'LimitPackageItemView_appear', idle: 'LimitPackageItemView_idle' } as const;

/** The colour of the description, by `resId`. */
const descColours: Readonly<Record<number, number | undefined>> = { 6001001: 0x6bb48c, 6001002: 0xf1d569, 6001003: 0xff9faf };

/** The card of a limited pack. */
export class LimitPackageItemView extends BaseComponent {
  bgSprite!: Part<Sprite>;
  wordSpirte!: Part<Sprite>;
  dialogTxt!: Part<Label>;
  rewardNode!: Part<RewardStrip>;
  discountTxt!: Part<Label>;
  rewardDescTxt!: Part<Label>;
  buyBtn!: Part<BaseButton>;
  buyBtnTxt!: Part<PriceTag>;
  timeDescTxt!: Part<Label>;
  timeTxt!: Part<Label>;
  nodeAnimation!: Part<ClipAnimation>;
  private pack: LimitPackageItemData | null = null;
  private isBuying = false;

  override onLoad(): void {
    this.buyBtn.addClick(() => void this.buy());
    this.nodeAnimation.on(ClipAnimationEvent.Finished, () => this.nodeAnimation.play(cardClips.idle));
    // Runs from loading on, possibly before a pack is bound, which is why `tick` checks for null.
    this.schedule(() => this.tick(), 1);
  }
  onBindItem(index: number, pack: LimitPackageItemData): void {
    this.pack = pack;
    // 0 means that the tables don't contain the pack; the sprites then stay as they are.
    if (pack.resId) {
      const folder = `${ResourceConst.LIMIT_PACKAGE_PATH}/${pack.resId}`;
      void this.setSpriteFrame(this.bgSprite, `${folder}/limited_BG`);
      void this.setSpriteFrame(this.wordSpirte, `${folder}/limited_title`);
    }
    // Lets the entry animation finish. If it were interrupted, the card would stay half transparent.
    if (!this.nodeAnimation.isPlaying(cardClips.appear))
      this.nodeAnimation.play(index === LimitPackageModule.Instance.Data.index ? cardClips.appear : cardClips.idle);
    this.dialogTxt.string = languages.limit_package_dialog_txt;
    this.rewardDescTxt.string = languages.limit_package_desc;
    this.rewardDescTxt.colour = descColours[pack.resId] ?? 0xffffff;
    this.timeDescTxt.string = languages.limit_package_countdown_desc;
    this.discountTxt.string = `${pack.discount}%`;
    void this.rewardNode.showPreviewed(pack.loots);
    this.buyBtnTxt.show(pack.getShopData());
    this.tick();
  }

  private tick(): void {
    const { pack } = this;
    if (!pack) return;
    // An expired pack may stay on the card for a while; its time stops at zero instead of turning
    // negative.
    this.timeTxt.string = Utility.formatTime_hour(Math.max(0, pack.LeftTime));
    setBtnNodeGray(this.buyBtn, this.isBuying || !pack.isBuyAble || pack.LeftTime <= 0);
  }
  private setBuying(isBuying: boolean): void {
    this.isBuying = isBuying;
    // A purchase can outlast the card, whose parts must not be touched once it is destroyed.
    if (this.isValid) this.tick();
  }
  private async buy(): Promise<void> {
    // Held in a local variable, because the card may be bound to another pack during the waits
    // below.
    const { pack } = this;
    if (!pack) return;
    const module = LimitPackageModule.Instance;
    this.setBuying(true);
    try {
      // An order that went to a store may never resolve, so the callback frees the button as soon
      // as the order is placed.
      const success = await module.buyPackage(pack.getShopData(), () => this.setBuying(false));
      // Busy again during the refresh, since the callback may have freed the button.
      this.setBuying(true);
      if (success) pack.buyTimes++;
      // The refresh replaces the pack objects, so the new count is passed along. With a limit of 2
      // and one earlier purchase it is 2; if the server still reports 1 after the rechecks, the
      // module raises the new object's count to 2.
      await module.refreshAfterLimitPackagePurchase(pack.groupID, success, pack.buyTimes);
    } finally {
      // Also frees the button if the purchase or the refresh throws.
      this.setBuying(false);
    }
  }
}

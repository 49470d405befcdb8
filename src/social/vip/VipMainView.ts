/*
 * Shows the player's VIP progress and lets the player browse the levels and buy their gifts.
 * `showOwnLevel` draws the progress from the stored data and passes on to `updateView`, while the
 * arrows go through `browse`; both end in `showLevel`, which sets `currentShowVipLevel` and
 * redraws the gift. The gift, its lock and a purchase all depend on that field, so it must change
 * before they are drawn. A purchase comes back as an event that redraws the gift alone.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setNodeGray } from '#framework/util/looks';
import { PropModule } from '#items/props/PropModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { IShopSubView } from '#shop/store/IShopSubView';
import { askPlayer } from '#ui/helpers/askPlayer';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { VipPrivilegeSelectContent } from './privilegeViews';
import type { VipItemData } from './VipData';
import { VipModule } from './VipModule';

type Panel = VipPrivilegeSelectContent;

/** The VIP page of the shop, with the progress to the next level, and the privileges and gift of each level. */
export class VipMainView extends BaseComponent implements IShopSubView {
  levelLabel!: Part<Label>;
  nextLevelLabel!: Part<Label>;
  needExpNode!: Part<Node>;
  needExpLabel!: Part<Label>;
  expBar!: Part<ProgressBar>;
  expLabel!: Part<Label>;
  title!: Part<Label>;
  rewards!: Part<RewardStrip>;
  discountNode!: Part<Node>;
  discountLabel!: Part<Label>;
  lockNode!: Part<Node>;
  claimedNode!: Part<Node>;
  priceNode!: Part<Node>;
  priceIcon!: Part<Sprite>;
  priceLabel!: Part<Label>;
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;
  buyBtn!: Part<BaseButton>;
  animation!: Part<ClipAnimation>;
  /**
   * The panels with a level's privileges. When the level changes, the middle panel shows the old one, and a panel beside it slides in with
   * the new one.
   */
  privilegeSelectContents!: Part<readonly [left: Panel, middle: Panel, right: Panel]>;

  private curType = 0;
  /**
   * 0 until the first showing, so `updateView` then fills all panels.
   */
  private currentShowVipLevel = 0;

  override onLoad(): void {
    this.leftBtn.addClick(() => this.browse(-1));
    this.rightBtn.addClick(() => this.browse(1));
    this.buyBtn.addClick(onePress(() => this.buyVipReward()));
    // The module updates the bought flags before it emits this event, so the gift is drawn in its
    // new state.
    this.addEvent(EventEnum.VIP_PRIVILEGE_GIFT_BUY_COMPLETE_REFRESH, () => this.showGift());
  }

  getType(): number {
    return this.curType;
  }
  async show(type: number): Promise<void> {
    this.curType = type;
    this.node.active = true;
    // Draws the stored data first and goes back to the player's own level; `ask` redraws when the
    // reply is in.
    this.showOwnLevel();
    await this.ask();
  }
  override async ask(): Promise<void> {
    await VipModule.Instance.getActivityDetail();
    // The page can be destroyed during the wait. Passing the current level keeps the player's
    // place if they have browsed in the meantime.
    if (this.isValid) this.showOwnLevel(this.currentShowVipLevel);
  }
  hide(): void {
    this.node.active = false;
  }
  reFreshListView(): void {}

  /** Shows the player's VIP level. `shown` is the level whose privileges are displayed, if that is a different one. */
  private showOwnLevel(shown = 0): void {
    const vip = VipModule.Instance;
    const level = vip.Data.getVipLevel();
    const exp = vip.Data.getVipExp();
    // Undefined at the highest level, which has no row after it.
    const next = vip.getVipConfigByLevel(level + 1)?.VIPExp;
    // At the highest level, the goal is that level's own requirement. With 450 points and a next
    // level at 600, the label reads 450/600 and 150 are missing. With 6200 points and a last level
    // at 5000, it reads 6200/5000, the bar is full and the missing points are hidden.
    const goal = next || (vip.getVipConfigByLevel(vip.Data.getMaxVipLevel())?.VIPExp ?? 0);
    this.levelLabel.string = String(level);
    this.nextLevelLabel.string = `VIP ${level + 1}`;
    this.expBar.progress = next ? fraction(exp, next, 1) : 1;
    this.expLabel.string = `${exp}/${goal}`;
    this.needExpNode.active = !!next;
    this.needExpLabel.string = Formatter.formatText(languages.vip_get_more_exp, goal - exp);
    // Level 0 has no page of its own, so such a player sees level 1.
    this.updateView(shown || Math.max(level, 1));
  }

  private browse(step: 1 | -1): void {
    const { Data } = VipModule.Instance;
    const [left, middle, right] = this.privilegeSelectContents;
    const level = this.currentShowVipLevel + step;
    // The same limits hide the arrows in `showLevel`; a press at the limit changes nothing.
    if (level < Data.getMinVipLevel() || level > Data.getShowMaxVipLevel()) return;
    middle.setContent(this.currentShowVipLevel);
    // From 4 to 5, the middle panel gets 4 and the right one 5. Both must be filled before the
    // animation starts to move them.
    (step > 0 ? right : left).setContent(level);
    this.animation.play(step > 0 ? 'VipMainView_left' : 'VipMainView_right');
    // Not `updateView`, which would put the new level into the middle panel too and spoil the
    // slide.
    this.showLevel(level);
  }
  /** Shows a level without an animation. Updates all panels, since any of them may be visible. */
  private updateView(level: number): void {
    // After browsing, the panels hold different levels. A refresh of the same level leaves them
    // alone, so it doesn't disturb a running slide.
    if (level !== this.currentShowVipLevel) for (const panel of this.privilegeSelectContents) panel.setContent(level);
    this.showLevel(level);
  }
  private showLevel(level: number): void {
    const { Data } = VipModule.Instance;
    // Must come first, since `gift` and `isOutOfReach` read it.
    this.currentShowVipLevel = level;
    this.leftBtn.node.active = level > Data.getMinVipLevel();
    this.rightBtn.node.active = level < Data.getShowMaxVipLevel();
    this.title.string = Formatter.formatText(languages.vip_title, level);
    this.showGift();
  }

  private get gift(): VipItemData | undefined {
    return VipModule.Instance.Data.getVipItemDataByLevel(this.currentShowVipLevel);
  }
  private get isOutOfReach(): boolean {
    return this.currentShowVipLevel > VipModule.Instance.Data.getVipLevel();
  }
  private showGift(): void {
    const { gift } = this;
    // The records don't exist until the first reply has been processed, so the gift area stays as
    // it is.
    if (!gift) return;
    const isBought = gift.getIsClaim();
    const cost = gift.getBuyCost();
    this.rewards.show(gift.getPropDatas(), { showCompleteGreenMask: isBought });
    this.claimedNode.active = isBought;
    // Exactly one of the claimed, lock and price nodes is active. For a player at level 3, the
    // gift of level 5 shows the lock, an unbought gift of level 2 its price, and a bought one the
    // claimed mark.
    this.lockNode.active = !isBought && this.isOutOfReach;
    setNodeGray(this.buyBtn.node, this.lockNode.active);
    this.priceNode.active = !isBought && !this.isOutOfReach;
    // Hidden without a cost and also for a discount of 0.
    this.discountNode.active = !isBought && !!cost?.Discount;
    this.discountLabel.string = Formatter.formatText(languages.shop_discount_desc, cost?.Discount);
    this.priceLabel.string = String(cost?.Value ?? 0);
    if (cost) void this.setSpriteFrame(this.priceIcon, services.PropPathManager.getPropPathById(cost.PropID) ?? '');
  }

  private async buyVipReward(): Promise<void> {
    // Held in a constant, so the purchase concerns the gift that was confirmed even if the
    // displayed level changes while the question is open.
    const { gift } = this;
    if (!gift) return;
    if (gift.getIsClaim()) return tell(languages.vip_reward_claimed);
    if (this.isOutOfReach) return tell(languages.vip_level_not_enough, gift.getLevel());
    const cost = gift.getBuyCost();
    // A gift without a cost skips this check, and the question then names 0 as the price.
    if (cost && !PropModule.Instance.isEnough(cost.PropID, cost.Value)) return;
    const choice = await askPlayer({ content: Formatter.formatText(languages.vip_buy_cost_tip, cost?.Value ?? 0), isMask: true });
    // Any other answer ends the purchase without a request.
    if (choice === 'ok') await VipModule.Instance.getVipReward(gift.getLevel());
  }
}

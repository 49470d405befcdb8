import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { HeroPubBonusInfoData } from '../model/HeroPubBonusInfoData';

/** A bar that is full when the pool's next hero of high quality is certain. It has an icon to tap, and a tip that appears for a moment. */
abstract class BonusBar extends BaseComponent {
  bonusValTxt!: Part<Label>;
  bonusImg!: Part<Sprite>;
  bonusProBar!: Part<ProgressBar>;
  proImg!: Part<Sprite>;
  proBarBg!: Part<Sprite>;
  tipAnim!: Part<ClipAnimation>;
  protected bonus: HeroPubBonusInfoData | undefined;

  abstract onClickTipNode(): void;

  override onLoad(): void {
    this.addButtonEvent(this.bonusImg.node, this.onClickTipNode);
  }
  initView(bonus: HeroPubBonusInfoData): void {
    const type = bonus.getBonusType();
    this.node.active = type !== 0;
    if (!type) return;
    this.bonus = bonus;
    void this.setSpriteFrame(this.proBarBg, Formatter.formatText(ResourceConst.PUB_BONUS_PRO_BG_PATH, type));
    void this.setSpriteFrame(this.proImg, Formatter.formatText(ResourceConst.PUB_BONUS_PRO_BAR_PATH, type));
    void this.setSpriteFrame(this.bonusImg, Formatter.formatText(ResourceConst.PUB_BONUS_ICON_PATH, type));
    this.bonusValTxt.string = bonus.getBonusValueText();
    this.bonusProBar.progress = bonus.getBonusRate();
  }
}

/** The bar of the permanent pool. Its tip tells how much is missing. */
export class PubBonusView extends BonusBar {
  tipLabel!: Part<Label>;

  override initView(bonus: HeroPubBonusInfoData): void {
    super.initView(bonus);
    if (this.bonus) this.tipLabel.string = bonus.getTipTxt();
  }
  onClickTipNode(): void {
    if (!this.tipAnim.isPlaying('TipNode_idle')) this.tipAnim.play();
  }
}

/** The bar of a rate-up pool. Its icon lets the player wish for a hero. */
export class PubUpHeroLuckyView extends BonusBar {
  playTipAnim(): void {
    this.tipAnim.play();
  }
  onClickTipNode(): void {
    if (this.bonus) void GameViewCtrl.Instance.showPubUpHeroSelectView(this.bonus);
  }
}

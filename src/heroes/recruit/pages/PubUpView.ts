/*
 * Adds the parts of a rate-up pool to the common recruiting page: its own pictures, a closing
 * timer, a bar for the bonus and a popup with the featured heroes. `onShow` lets the base class
 * draw the page and fills in what depends on the activity. The popup's heroes are set in
 * `onEntered`, before the curtain opens, and the popup is hidden again after a recruit or when the
 * player gives up.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Sprite } from '#engine/widgets/sprite';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { onePress } from '#ui/helpers/onePress';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { heroItemOf } from '../cards/heroItemOf';
import type { PubUpHeroLuckyView } from './bonusBars';
import { PubRecruitBaseView } from './PubRecruitBaseView';

/** The page of a rate-up pool, in which some heroes appear more often. */
export class PubUpView extends PubRecruitBaseView {
  adornSp!: Part<Sprite>;
  bgSprite!: Part<Sprite>;
  /** Shows the names of the pool's heroes for a moment. */
  heroUpPopup!: Part<ClipAnimation>;
  heroUpPopupBtn!: Part<Button>;
  heroUpContainer!: Part<RewardStrip>;
  bonusView!: Part<PubUpHeroLuckyView>;
  cdTimerView!: Part<CDTimerView>;

  protected get clipPrefix(): string {
    return 'PubUpView';
  }
  override onLoad(): void {
    super.onLoad();
    this.addButtonEvent(this.heroUpPopupBtn.node, this.onHeroUpPopup);
  }
  override onShow(scheduleID: number): Promise<void> {
    // The promise is kept and returned at the end, so the timer and the pictures are set up
    // without waiting for the drawing.
    const drawn = super.onShow(scheduleID);
    const activity = this.board.getActivityData();
    // Without an activity the timer is hidden, and both pictures stay as they are.
    this.cdTimerView.node.active = !!activity;
    if (activity) {
      const folder = `${ResourceConst.PUB_TEXTURE_PATH}${activity.activityResID}`;
      void this.setSpriteFrame(this.adornSp, `${folder}/adorn`);
      void this.setSpriteFrame(this.bgSprite, `${folder}/bg`);
      this.cdTimerView.init(activity.closeTime, TimeFormatType.AUTO_THIRD);
    }
    return drawn;
  }

  protected onSetBonusView(): void {
    this.bonusView.initView(this.board.getBonusData());
  }
  protected onEntered(): void {
    const heroes = this.board.getBonusData().getBonusHeroItems();
    // A hero for whom `heroItemOf` finds nothing is left out: three heroes, one of them without an
    // item, give two entries.
    this.heroUpContainer.show(
      heroes.flatMap(({ HeroID }) => heroItemOf(HeroID) ?? []),
      { disableCountNum: true, disableBtn: true },
    );
    this.openCurtain();
  }
  protected playTips(): void {
    void this.onHeroUpPopup();
    this.bonusView.playTipAnim();
  }

  /**
   * The promise lasts 3 seconds, which keeps `onePress` busy for that time. `playTips` goes
   * through the same function, so a press right after it doesn't start the clip again.
   */
  private readonly onHeroUpPopup = onePress(async () => {
    this.heroUpPopup.play();
    await this.after(3);
  });
  override onRecruitAfter(): void {
    this.heroUpPopup.stop();
    // A clip stopped midway may leave the popup partly visible, so it is also made transparent.
    this.heroUpPopup.node.opacity = 0;
  }
  override onGiveUpAfter(): void {
    this.onRecruitAfter();
  }
}
